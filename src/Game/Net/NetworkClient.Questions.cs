namespace Longball.Game.Net;

// Requests that the player waits for. Each blocks input until it is answered or the connection ends.
public sealed partial class NetworkClient
{
    private readonly List<Question> m_Questions = [];
    private readonly WaitSign m_WaitSign = new();

    /// <summary>Whether the player waits for an answer and has no message box to read meanwhile.</summary>
    public bool IsPlayerWaiting => m_Questions.Count > 0 && !Popup.GetActive();

    /// <summary>
    /// Sends a request and calls back with the answer. Screens, panels and popups call the shorter <c>Ask</c> that they inherit.
    /// </summary>
    /// <typeparam name="TAnswer"><c>object</c> for a request with answers of several kinds.</typeparam>
    public static void Ask<TAnswer>(
        LayoutOwner? asker, ValueType request, Action<TAnswer> onSuccess, Action<byte>? onRefused,
        params (byte Result, TextId? Text)[] refusals) where TAnswer : notnull
    {
        PacketInfo packet = PacketInfo.Of(request.GetType());
        Type[] answers = [.. packet.Answers.Select(answer => answer.Record)];
        if (!answers.Any(typeof(TAnswer).IsAssignableFrom))
        {
            throw new ArgumentException($"{packet.Type} is not answered by {typeof(TAnswer).Name}.");
        }

        var question = new Question(
            packet.Type, answers, asker?.Root, answer => onSuccess((TAnswer)answer), onRefused, refusals);
        if (Send(request))
        {
            KOV.NET_CLIENT.m_Questions.Add(question);
            KOV.UI_MANAGER.SetUILock(true, question);
        }
        else
        {
            Refuse(question, $"{question.Type}");
        }
    }

    /// <summary>Passes an answer to the request that waits for it. Returns false for any other packet.</summary>
    public bool TakeAnswer(PACKET_TYPE type)
    {
        if (type == PACKET_TYPE.N_NOT_GAMESERVER_PACKET)
        {
            var refused = (PACKET_TYPE)Read<N_NOT_GAMESERVER_PACKET>().PacketType;
            Close(m_Questions.Find(question => question.Type == refused), question => Refuse(question, $"{refused}"));
            return false;
        }

        return Close(FindQuestion(type), question => Answer(question, type));
    }

    private static void Answer(Question question, PACKET_TYPE type)
    {
        object answer = PacketReader.Decode(PacketInfo.Find(type)!.Record, s_payload);
        byte result = ResultOf(answer) ?? 0;
        if (result == 0)
        {
            question.OnSuccess(answer);
        }
        else
        {
            Refuse(question, $"{type} = {result}", result);
        }
    }

    private static void Refuse(Question question, string code, byte result = Result.AnyOther)
    {
        int told = Array.FindIndex(question.Refusals, entry => entry.Result == result || entry.Result == Result.AnyOther);
        if (told < 0)
        {
            Popup.ShowFailure(code);
        }
        else if (question.Refusals[told].Text is { } text)
        {
            Popup.ShowPopup(text.Format(result));
        }

        question.OnRefused?.Invoke(result);
    }

    private Question? FindQuestion(PACKET_TYPE answer) =>
        PacketInfo.Find(answer)?.Record is { } record ? m_Questions.Find(question => question.Answers.Contains(record)) : null;

    private bool IsAwaited(PACKET_TYPE answer) => FindQuestion(answer) is not null;

    /// <summary>
    /// Releases input first, since the callback may ask again or fail. There is no callback if the asker has been closed.
    /// </summary>
    private bool Close(Question? question, Action<Question> tell)
    {
        if (question is null)
        {
            return false;
        }

        m_Questions.Remove(question);
        KOV.UI_MANAGER.SetUILock(false, question);
        if (question.Layout is null or { IsDestroyed: false })
        {
            tell(question);
        }

        return true;
    }

    /// <summary>Fails all open requests, as the connection is lost.</summary>
    private void FailQuestions()
    {
        foreach (Question question in m_Questions.ToArray())
        {
            Close(question, lost => Refuse(lost, $"{lost.Type}", Result.ConnectionLost));
        }
    }

    /// <summary>Drops all open requests without a callback, as the client itself ends the connection.</summary>
    private void DropQuestions()
    {
        foreach (Question question in m_Questions.ToArray())
        {
            Close(question, _ => { });
        }
    }

    /// <param name="Layout">The asker's layout, which may be closed before the answer comes.</param>
    private sealed record Question(
        PACKET_TYPE Type, Type[] Answers, SceneObject? Layout, Action<object> OnSuccess, Action<byte>? OnRefused,
        (byte Result, TextId? Text)[] Refusals);
}
