namespace Longball.Game.Tables;

/// <summary>A fixed point of the park, in metres from home plate.</summary>
public struct FieldPoint : ITableRow
{
    public Vector3 Position;

    public void Define(Columns c)
    {
        c.Skip();
        c.Add("position", ref Position);
    }
}

/// <summary>The fixed points of the park, in the order of <see cref="OBJECT_POSITION"/>.</summary>
public sealed class SI2OBJPositionTBL : RowTable<FieldPoint>
{
    protected override int RowLimit => (int)OBJECT_POSITION.eOP_MAX;

    public Vector3 GetData(OBJECT_POSITION eOPosition) => At((int)eOPosition).Position;
}
