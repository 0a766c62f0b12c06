namespace Longball.Play;

/// <summary>
/// Draws layouts without their screens, each to a picture named after it. A word that begins with + or - shows or hides a node
/// of the layout before it: <c>./scene Layout Pieces/Kit -Toast</c>.
/// </summary>
[ByHand]
internal sealed class LayoutScene : TestScene
{
    protected override void Run()
    {
        KOV.SPR_MANAGER = SpriteManager.LoadAll();
        KOV.TBL = new TBLManager2();
        KOV.TBL.Initilaize(false, new HDataManager());
        SceneObject column = Template.Load("Pieces/Column", Canvas.Create("Canvas").Owner)!;
        Template.Load("Pieces/Backdrop", column);
        for (int i = 0; i < Arguments.Length;)
        {
            SceneObject? layout = Template.Load(Arguments[i++], column);
            Check("the layout loads", layout is not null);
            layout!.SetActive(true);
            for (; i < Arguments.Length && Arguments[i] is [('+' or '-') and char sign, .. string path]; i++)
            {
                layout.Require<SceneObject>(path).SetActive(sign == '+');
            }

            Seconds(1);
            Shot(layout.Name);
            layout.SetActive(i == Arguments.Length);
        }
    }
}
