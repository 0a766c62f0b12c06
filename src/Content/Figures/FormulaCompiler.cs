/*
 * Parses formula text by recursive descent and builds an expression tree, which Finish compiles
 * into a delegate. Callers may Bind names and MoveTo other coordinates, Compile lines into
 * expressions, and call Finish last with the result. Precedence rises from Choice through Sum,
 * Product and Power to Atom, and all of them take tokens from the shared queue. Keep collects
 * assignments in _statements, which run before the result in the order in which they were added.
 * Named and Expand insert other formulas of the book by calling Compile again in the middle of a
 * line.
 */
using System.Globalization;
using System.Linq.Expressions;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Longball.Content.Figures;

/// <summary>
/// Turns formulas of a <see cref="ShapeBook"/> into one function of x, y, z. A formula without parameters is evaluated only
/// once per point.
/// </summary>
internal sealed partial class FormulaCompiler
{
    private static readonly Expression s_zero = Expression.Constant(0.0);

    private readonly ShapeBook _book;
    private readonly List<ParameterExpression> _variables = [];
    private readonly List<Expression> _statements = [];
    /// <summary>
    /// Values of formulas without parameters at the current point, by name. They hold only for this
    /// point, so MoveTo empties it.
    /// </summary>
    private readonly Dictionary<string, List<Expression>> _worked = [];
    /// <summary>
    /// Names that stand for a value now. Expand replaces the whole dictionary while it compiles a
    /// body, so a formula sees its own parameters and not its caller's.
    /// </summary>
    private Dictionary<string, Expression> _bound = [];
    private List<Expression> _point;
    private Queue<Token> _tokens = [];
    private ShapeLine _line = new("", "", 0);

    public FormulaCompiler(ShapeBook book)
    {
        _book = book;
        _point = [.. Inputs];
    }

    public ParameterExpression[] Inputs { get; } =
        [.. "xyz".Select(name => Expression.Parameter(typeof(double), name.ToString()))];

    /// <summary>
    /// At the end of the line this is an empty token, which no match of the pattern can be. So
    /// List("") reads up to the end.
    /// </summary>
    private Token Next => _tokens.TryPeek(out Token token) ? token : new Token("", true, true);

    public void Bind(string name, Expression value) => _bound[name] = Keep(value);

    /// <summary>Uses these coordinates for x, y and z from here on.</summary>
    public void MoveTo(List<Expression> coordinates)
    {
        // The new coordinates may be built from the old ones: they are kept in variables of their
        // own, and values computed earlier do not change.
        _point = [.. coordinates.Select(Keep)];
        _worked.Clear();
    }

    /// <summary>
    /// Stores a value in a variable, so that using it twice does not compute it twice. The
    /// assignment runs before the result, so a value kept while parsing a branch of "?:" is
    /// computed even if the other branch is taken.
    /// </summary>
    public Expression Keep(Expression value)
    {
        if (value is ConstantExpression or ParameterExpression)
        {
            return value;
        }

        ParameterExpression variable = Expression.Variable(typeof(double));
        _variables.Add(variable);
        _statements.Add(Expression.Assign(variable, value));
        return variable;
    }

    public T Finish<T>(Expression result) =>
        Expression.Lambda<T>(Expression.Block(_variables, [.. _statements, result]), Inputs).Compile();

    /// <summary>The values on a line, separated by commas or spaces.</summary>
    public List<Expression> Compile(ShapeLine line)
    {
        // Compile is entered again when a name in this line expands to another formula, so the
        // rest of the outer line is put aside and restored.
        Queue<Token> outerTokens = _tokens;
        ShapeLine outerLine = _line;
        _tokens = new(TokenPattern().Matches(line.Text).Select(match => Token.Of(match, line.Text)));
        _line = line;
        List<Expression> values = List("");
        _tokens = outerTokens;
        _line = outerLine;
        return values;
    }

    /// <summary>
    /// Numbers, then words, then single signs. "2.5*x1" gives "2.5", "*", "x1". There is no implied
    /// product: "2x" on a line gives two values.
    /// </summary>
    [GeneratedRegex(@"\d*\.?\d+|\w+|\S")]
    private static partial Regex TokenPattern();

    /// <summary>
    /// A negated number stays a constant, since Number and the test for the exponent 2 accept only
    /// constants.
    /// </summary>
    private static Expression Negate(Expression value) =>
        value is ConstantExpression { Value: double number } ? Expression.Constant(-number) : Expression.Negate(value);

    private static ConditionalExpression OneIf(Expression test) => Expression.Condition(test, Expression.Constant(1.0), s_zero);

    private static MethodCallExpression Absolute(Expression value) =>
        Expression.Call(typeof(ShapeMaths), nameof(ShapeMaths.Abs), null, value);

    /// <summary>
    /// Accepts "-2" and "pi" but not "1+1", because sums are not folded into constants.
    /// </summary>
    private double Number(Expression value) =>
        value is ConstantExpression { Value: double number } ? number : throw _line.Fail("only plain numbers fit here");

    private bool Take(string text)
    {
        bool matches = Next.Text == text;
        if (matches)
        {
            _tokens.TryDequeue(out _);
        }

        return matches;
    }

    /// <summary>
    /// The value is an argument, so it has been parsed by the time the closing sign is looked for.
    /// </summary>
    private T Then<T>(T value, string closing) =>
        Take(closing) ? value : throw _line.Fail($"expected {closing} before '{Next.Text}'");

    private List<Expression> List(string end)
    {
        List<Expression> values = [];
        while (!Take(end))
        {
            // A name that stands for several values adds each of them to the list.
            if (!_bound.ContainsKey(Next.Text) && Named(Next.Text) is { Count: > 1 } several)
            {
                _tokens.Dequeue();
                values.AddRange(several);
            }
            else
            {
                // A name with a single value comes here too, so that it can begin a longer formula
                // such as "a*2".
                values.Add(Choice());
            }

            Take(",");
        }

        return values;
    }

    /// <summary>
    /// The loosest level: at most one comparison, which yields 1 or 0, then an optional "?:" where
    /// anything but 0 counts as true. The last branch is a Choice again, so "a ? 1 : b ? 2 : 3"
    /// needs no brackets.
    /// </summary>
    private Expression Choice()
    {
        Expression value = Sum();
        value = Take("<") ? OneIf(Expression.LessThan(value, Sum()))
            : Take(">") ? OneIf(Expression.GreaterThan(value, Sum()))
            : value;
        return Take("?") ? Expression.Condition(Expression.NotEqual(value, s_zero), Then(Choice(), ":"), Choice()) : value;
    }

    private Expression Sum()
    {
        Expression value = Product();

        // In "20 -26" the minus starts the next value of a list; in "20-26" and "20 - 26" it subtracts.
        while (Next.Text == "+" || (Next.Text == "-" && (!Next.SpaceBefore || Next.SpaceAfter)))
        {
            value = _tokens.Dequeue().Text == "+" ? Expression.Add(value, Product()) : Expression.Subtract(value, Product());
        }

        return value;
    }

    /// <summary>
    /// Works from left to right: "12/3*2" is 8.
    /// </summary>
    private Expression Product()
    {
        Expression value = Power();
        while (Next.Text is "*" or "/")
        {
            value = _tokens.Dequeue().Text == "*" ? Expression.Multiply(value, Power()) : Expression.Divide(value, Power());
        }

        return value;
    }

    /// <summary>
    /// The minus is taken before the power, so "-x^2" is -(x^2). The exponent is a Power again, so
    /// "2^3^2" is 2^9 and "x^-1" is allowed.
    /// </summary>
    private Expression Power()
    {
        if (Take("-"))
        {
            return Negate(Power());
        }

        Expression value = Atom();
        if (!Take("^"))
        {
            return value;
        }

        // The square below uses the base twice; keeping it avoids computing it twice.
        value = Keep(value);
        Expression exponent = Power();
        return exponent is ConstantExpression { Value: 2.0 }
            ? Expression.Multiply(value, value)
            : Expression.Power(value, exponent);
    }

    private Expression Atom()
    {
        string text = _tokens.TryDequeue(out Token token) ? token.Text : throw _line.Fail("the formula ends too soon");
        if (double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double number))
        {
            return Expression.Constant(number);
        }

        // The order of the cases matters. A name is a call only if the bracket follows without a
        // space; a bound name hides a coordinate, solid or formula of the same name. A solid
        // without brackets is taken at the current point, and a formula with several values gives
        // only its first here.
        return text switch
        {
            "(" => Then(Choice(), ")"),
            "|" => Absolute(Then(Choice(), "|")),
            _ when !Next.SpaceBefore && Take("(") => Call(text),
            _ when _bound.TryGetValue(text, out Expression? value) => value,
            "x" or "y" or "z" => _point[text[0] - 'x'],
            "pi" => Expression.Constant(Math.PI),
            _ when _book.HasSolid(text) => Expression.Invoke(Expression.Constant(_book.Solid(text)), _point),
            _ => Named(text)?[0] ?? throw _line.Fail($"'{text}' means nothing here"),
        };
    }

    /// <summary>
    /// Null if the book has no such formula or it takes parameters. The body is compiled with no
    /// bound names, so the stored values do not depend on which formula asked first.
    /// </summary>
    private List<Expression>? Named(string name)
    {
        if (!_worked.ContainsKey(name) && _book.Formulas.GetValueOrDefault(name) is { Parameters: [] } formula)
        {
            _worked[name] = [.. Expand(formula, []).Select(Keep)];
        }

        return _worked.GetValueOrDefault(name);
    }

    private List<Expression> Expand(Formula formula, List<Expression> arguments)
    {
        Dictionary<string, Expression> outer = _bound;
        // Arguments are kept first: a body that uses its parameter three times still computes the
        // argument once.
        _bound = formula.Parameters.Zip(arguments.Select(Keep)).ToDictionary();
        List<Expression> values = Compile(formula.Body);
        _bound = outer;
        return values;
    }

    private Expression Call(string name)
    {
        // The first argument is the name of a solid rather than a value, so it is read as a bare
        // token before the rest of the list.
        if (name == "front")
        {
            Expression solid = Expression.Constant(_book.Solid(Then(_tokens.Dequeue().Text, ",")));
            return Expression.Call(typeof(FormulaCompiler), nameof(Front), null, [solid, .. List(")")]);
        }

        bool bothSides = Take("±");
        List<Expression> arguments = List(")");
        if (_book.HasSolid(name) && arguments.Count == 3)
        {
            return Expression.Invoke(Expression.Constant(_book.Solid(name)), arguments);
        }

        // A formula fits only with the right number of arguments; otherwise the name is looked up
        // in ShapeMaths, ignoring case. Only the first value of the formula is used.
        if (_book.Formulas.TryGetValue(name, out Formula? formula) && formula.Parameters.Length == arguments.Count)
        {
            return Expand(formula, arguments)[0];
        }

        MethodInfo method =
            typeof(ShapeMaths).GetMethod(name, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)
            ?? throw _line.Fail($"there is no function {name} of {arguments.Count} values");
        return CallShape(method, arguments, bothSides);
    }

    private MethodCallExpression CallShape(MethodInfo method, List<Expression> arguments, bool bothSides)
    {
        ParameterInfo[] parameters = method.GetParameters();
        if (parameters[0].ParameterType == typeof(ShapeMaths.Point))
        {
            // Functions that begin with a Point get the current one without it being written in
            // the formula. With "±" they see |x|, so the shape appears on both sides.
            Expression x = bothSides ? Absolute(_point[0]) : _point[0];
            arguments.Insert(0, Expression.New(typeof(ShapeMaths.Point).GetConstructors()[0], x, _point[1], _point[2]));
        }

        // A final array parameter takes all remaining arguments, which must be plain numbers. For
        // (Point, double, double[]) the values 1, 2, 3 become 1 and the table [2, 3].
        if (parameters[^1].ParameterType.IsArray)
        {
            int first = parameters.Length - 1;
            double[] table = [.. arguments[first..].Select(Number)];
            arguments = [.. arguments[..first], Expression.Constant(table)];
        }

        return arguments.Count == parameters.Length
            ? Expression.Call(method, arguments)
            : throw _line.Fail($"wrong number of values for {method.Name}");
    }

    /// <summary>The z at which a ray from the front first meets a solid.</summary>
    private static double Front(Field solid, double x, double y)
    {
        // Starts at z 300 and moves towards smaller z while the solid's value is positive, back
        // while it is negative. A value of 10 moves it by 7, and 50 by the limit of 20. After 60
        // steps z is returned even if nothing was met.
        double z = 300;
        for (int step = 0; step < 60; step++)
        {
            z -= Math.Clamp(.7 * solid(x, y, z), -4, 20);
        }

        return z;
    }

    /// <summary>
    /// The pattern drops spaces, but Sum and Atom need them, so each token remembers whether a
    /// space touched it. In "20 -26" the minus has one before and none after.
    /// </summary>
    private readonly record struct Token(string Text, bool SpaceBefore, bool SpaceAfter)
    {
        public static Token Of(Match match, string line) => new(
            match.Value,
            line.AsSpan(0, match.Index).EndsWith(' '),
            line.AsSpan(match.Index + match.Length).StartsWith(' '));
    }
}
