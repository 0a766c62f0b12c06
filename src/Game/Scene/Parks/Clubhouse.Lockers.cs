namespace Longball.Game.Scene;

// Nine lockers along each side wall, enough to fill a wide game window. Some hold a pair of shoes.
public sealed partial class Clubhouse
{
    private static void AddLockers(MeshBuilder room, int side)
    {
        const int Count = 9;
        const float Width = 0.95f;
        const float Back = 2.05f - Count * Width;
        const float HalfLength = Count * Width / 2 + 0.05f;
        const float Middle = Back + Count * Width / 2;
        float toMiddle = -90 * side;
        Color leather = Color.Hex(0x2C313D);
        Clothes shoes = new("Shoes", MeshDetail.Coarse);
        Vector3 At(float x, float y, float z) => new(x * side, y, z);
        Paint(room, Color.Hex(0x3D2A1E), 0.8f).Box(At(2.25f, 1.65f, -2.3f), new(0.1f, 1.65f, 4.8f));
        Paint(room, s_colors.Navy).Box(At(1.83f, 2.72f, Middle), new(0.38f, 0.16f, HalfLength));
        Paint(room, s_colors.Gold).Box(At(1.44f, 2.72f, Middle), new(0.012f, 0.03f, HalfLength));
        for (int i = 0; i <= Count; i++)
        {
            Paint(room, Color.Hex(0x8A5A34)).Box(At(1.83f, 1.3f, Back + Width * i), new(0.34f, 1.3f, 0.035f));
        }

        for (int i = 0; i < Count; i++)
        {
            float z = Back + Width * (i + 0.5f);
            Paint(room, s_lightWood).Box(At(1.83f, 0.46f, z), new(0.36f, 0.04f, 0.45f));
            Paint(room, s_darkWood).Box(At(1.85f, 0.22f, z), new(0.3f, 0.2f, 0.43f));
            Paint(room, Color.Hex(0xA06A3E)).Box(At(1.83f, 2.08f, z), new(0.34f, 0.025f, 0.45f));
            Paint(room, Color.Hex(0xA06A3E)).Box(At(1.83f, 1.3f, z), new(0.34f, 0.02f, 0.45f));
            Paint(room, Color.Hex(0xFFC880), 0.3f, 1.4f).Box(At(1.55f, 2.52f, z), new(0.02f, 0.02f, 0.42f));

            // Shoes in the other lockers would often be cut off by the window's edge or the lobby's buttons.
            if (z is > -1.5f and < 0)
            {
                shoes.Put(room, At(1.7f, 0.495f, z), toMiddle, leather);
                shoes.Put(room, At(1.7f, 0.495f, z), toMiddle, s_colors.Cream, soleHeight: 0.034f);
            }
        }
    }

    /// <summary>A piece of players' clothing, without a player in it.</summary>
    private sealed class Clothes(string name, MeshDetail detail)
    {
        private readonly MeshFile m_File = MeshFile.Read(
            Assets.Require(FigurePart.MeshPath(name, detail), MeshFile.Extension) ?? throw Assets.Damaged($"{name} is missing."));

        /// <summary>Adds the piece to the room as if a player who stands at <paramref name="feet"/> wore it.</summary>
        /// <param name="yaw">Degrees; 0 faces the field.</param>
        /// <param name="soleHeight">
        /// If above 0, makes the sole of a shoe: enlarges the mesh a little, and flattens it to this height.
        /// </param>
        public void Put(MeshBuilder room, Vector3 feet, float yaw, Color color, float soleHeight = 0)
        {
            const float thicker = 0.004f;
            Quaternion turn = Maths.Euler(0, yaw, 0);
            Mesh mesh = m_File.Mesh;
            Dictionary<int, int> added = [];
            foreach (int[] corners in mesh.Indices[mesh.Sections[0]].Chunk(3))
            {
                room.Join(Add(corners[0]), Add(corners[1]), Add(corners[2]));
            }

            int Add(int corner)
            {
                if (added.TryGetValue(corner, out int known))
                {
                    return known;
                }

                Vertex point = mesh.Vertices[corner];
                Vector3 place = point.Position;
                Vector3 normal = point.Normal;
                if (soleHeight > 0)
                {
                    place += thicker * normal;
                    place.Y = Math.Min(place.Y, soleHeight);
                }

                return added[corner] = Paint(room, color).Add(feet + turn.Rotate(place), turn.Rotate(normal));
            }
        }
    }
}
