namespace Longball.Engine.Tests;

/// <summary>Placing rectangles, rows, columns and text.</summary>
public sealed class LayoutTests : UiTest
{
    [Fact]
    public void ARectanglesPinnedSidesFollowAGrowingParent()
    {
        SceneObject parent = Node(new(0, 0, 400, 400));
        RectTransform rect = RectOf(Node(parent: parent));
        rect.Height = 50;
        rect.MarginBottom = 10;
        rect.MarginLeft = 20;
        rect.MarginRight = 30;
        rect.Pivot = Vector2.Zero;
        Assert.Equal(new Vector3(-340, 250, 0), rect.Position);

        RectOf(parent).Size = new Vector2(600, 500);

        Assert.Equal(new Vector4(20, 440, 550, 50), rect.Box);
        Assert.Equal(new Vector3(-340, 150, 0), rect.Position);
    }

    [Theory]
    [InlineData(float.PositiveInfinity, 0, 720)]
    [InlineData(150, 50, 720)]
    public void ANodeCanExtendBeyondItsParentByAGivenDistanceWithinTheCanvas(float reach, float left, float right)
    {
        SceneObject column = Node(new(200, 0, 400, 1280));
        SceneObject bar = Node(parent: column);
        bar.Add(new Bleed { Sides = Bleed.Side.Horizontal, Reach = reach });

        Wait(2 * Frame);

        Assert.Equal(new Vector4(left - 200, 0, right - left, 1280), RectOf(bar).Box);
    }

    [Fact]
    public void VisibleChildrenWithoutAFixedWidthShareARowsSpareWidth()
    {
        SceneObject row = Node(new(0, 0, 500, 100));
        row.Add(new HorizontalLayout { Spacing = 10, Padding = Edges.Parse("20") });
        SceneObject[] children = [Node(new(0, 0, 100, 40), row), Node(parent: row), Node(parent: row), Node(parent: row)];
        children[2].SetActive(false);

        Wait(2 * Frame);

        Assert.Equal(new Vector4(20, 30, 100, 40), RectOf(children[0]).Box);
        Assert.Equal(new Vector4(310, 20, 170, 60), RectOf(children[3]).Box);
    }

    [Fact]
    public void AColumnOfWrappedTextFindsItsHeightInOnePass()
    {
        SceneObject column = Node(new(0, 100, 150, 0));
        column.Add<VerticalLayout>();
        column.Add(new SizeFitter { Vertical = true });
        SceneObject label = Node(parent: column);
        label.Add(new Text { Value = "wordword wordword wordword", FontSize = 20, LineSpacing = 1.5f, Wrap = true });
        label.Add(new SizeFitter { Vertical = true });
        SceneObject below = Node(new(0, 0, 150, 40), column);

        LayoutGroup.Rebuild(column);

        Assert.Equal(new Vector4(0, 100, 150, 130), RectOf(column).Box);
        Assert.Equal(90, RectOf(below).MarginTop);
    }

    [Theory]
    [InlineData(Face.Display, "AV", true)]
    [InlineData(Face.Body, "To", true)]
    [InlineData(Face.Display, "74", false)]
    public void LettersAreKernedAndDigitsAreNot(Face face, string pair, bool kerned)
    {
        float gain = Width(pair[..1]) + Width(pair[1..]) - Width(pair);
        Assert.InRange(gain, kerned ? 2 : -0.01f, kerned ? 20 : 0.01f);

        float Width(string value) => Node().Add(new Text { Value = value, Face = face, FontSize = 100 }).PreferredWidth;
    }

    [Theory]
    [InlineData("<color=Pink>a</color><size=9>b</size>", true, "ab")]
    [InlineData("<color=Pink>a</color>", false, "<color=Pink>a</color>")]
    [InlineData("1 < 2 <x> </color>", true, "1 < 2 <x> </color>")]
    [InlineData("<size=1e30>a <size=NaN>b", true, "<size=1e30>a <size=NaN>b")]
    public void OnlyTheValidTagsOfRichTextAreHidden(string value, bool rich, string expected) =>
        Assert.Equal(expected, LinesOf(Node().Add(new Text { Value = value, RichText = rich }).Layout));

    [Theory]
    [InlineData("a\n\nb", 1000, false, "a||b")]
    [InlineData("일이 삼사오", 75, true, "일이|삼사오")]
    [InlineData("an all-in 10-10", 125, true, "an all-in|10-10")]
    [InlineData("一二三。四", 65, true, "一二|三。四")]
    [InlineData("一二三四五", 85, true, "一二三|四五")]
    [InlineData("小石 ユニフォーム", 144, true, "小石 ユニ|フォーム")]
    [InlineData("一二三四", 70, false, "一二三四")]
    [InlineData("一二三四五六七八", 60, false, "一二三...")]
    public void TooLongTextWrapsOrShrinksAndAtLastEndsInDots(string value, float width, bool wrap, string expected)
    {
        TextLayout layout = Node(new(0, 0, width, 500)).Add(new Text { Value = value, Wrap = wrap, FontSize = 20 }).Layout;

        Assert.Equal(expected, LinesOf(layout));
        Assert.True(layout.Size.X <= width + 1);
    }

    [Theory]
    [InlineData("400 골드 ★", TextFlaws.None)]
    [InlineData("400+α", TextFlaws.MissingLetter)]
    public void ALetterFoundOnlyInASystemFontCountsAsMissing(string value, TextFlaws expected) =>
        Assert.Equal(expected, Node(new(0, 0, 300, 50)).Add(new Text { Value = value, FontSize = 20 }).Flaws);

    [Theory]
    [InlineData("jp", "このポイントを使いますか", 170, "このポイントを|使いますか")]
    [InlineData("jp", "時間を取り消すボタン", 130, "時間を|取り消す|ボタン")]
    [InlineData("jp", "結果をお知らせします", 150, "結果を|お知らせします")]
    [InlineData("jp", "ファウルとボール", 70, "ファウ|ルと|ボール")]
    [InlineData("jp", "彼らは「一番」だよ", 149, "彼らは|「一番」だよ")]
    [InlineData("jp", "名前は2～12文字", 130, "名前は|2～12文字")]
    [InlineData("cn1", "新的球员和投手", 110, "新的球员|和投手")]
    public void AsianTextBreaksBetweenPhrasesWherePossible(string language, string value, float width, string expected)
    {
        string before = Fonts.Language;
        Fonts.Language = language;
        try
        {
            Assert.Equal(expected, LinesOf(Node(new(0, 0, width, 500)).Add(
                new Text { Value = value, Wrap = true, FontSize = 20, Align = Align.Left }).Layout));
        }
        finally
        {
            Fonts.Language = before;
        }
    }

    [Theory]
    [InlineData(100, 360, 360)]
    [InlineData(50, 360, 180)]
    [InlineData(0, 360, 0)]
    [InlineData(100, 0, 0)]
    public void AnEllipsesFillPercentSetsHowManySegmentsAreDrawn(float percent, int segments, int expected)
    {
        var ellipse = new P_Ellipse { FillPercent = percent, Segments = segments };
        Assert.Equal(expected, ellipse.SegmentsIn(new Area(-50, -50, 100, 100)).Count());
    }

    [Fact]
    public void ARingIsAtMostAsThickAsItsRadius()
    {
        var ring = new P_Ellipse { Fill = false, Thickness = 80, Major = 2 };
        Vector2[] corners = ring.SegmentsIn(new Area(-50, -50, 100, 100)).First();
        Assert.Equal((new(-100, 0), Vector2.Zero), (corners[0], corners[3]));
    }

    [Fact]
    public void ACurvedLabelBendsItsTopAndBottomIndependently()
    {
        P_MultiCurveText curve = Node(new(0, 0, 200, 50)).Add(
            new P_MultiCurveText { UpCurveMultiplier = 2, DownCurveMultiplier = 1 });
        Area label = curve.Rect.Area;
        Assert.Equal(label.Max + new Vector2(0, 20), curve.Bend(label.Max));
        Assert.Equal(new Vector2(label.Center.X, label.Min.Y - 5), curve.Bend(new Vector2(label.Center.X, label.Min.Y)));
    }

    private static string LinesOf(TextLayout layout)
    {
        Letter[] letters = layout.Letters.ToArray();
        return string.Join('|', layout.Lines.ToArray()
            .Select(line => string.Concat(letters[line.Start..line.End].Select(letter => (char)letter.Code))));
    }
}
