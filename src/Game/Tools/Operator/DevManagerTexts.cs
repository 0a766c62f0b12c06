/*
 * Holds the operator's popup texts, as constants where the wording is fixed and as methods where
 * it names an account. The line breaks inside a text are part of its layout.
 */
namespace Longball.Game.Tools;

/// <summary>Messages of the operator's screen. Players never see them, so they are not translated.</summary>
internal static class DevManagerTexts
{
    public const string KeyIsNoNumber = "키코드 변환중 오류가 발생하였습니다.";
    public const string KeyRefused = "키코드 인증에 실패하였습니다.!!";
    public const string WrongKey = "코드가 맞지 않습니다.";
    public const string Loaded = "파일을 로딩하였습니다.";
    public const string NotLoaded = "파일을 읽어노는 데 실패 하였습니다.";
    public const string NoList = "리스트가 없거나. 불러오지 않았습니다.!!";
    public const string ReadAll = "현재 리스트의 유저데이터를\n서버로 부터 받아옵니다.!!";
    public const string AllRead = "모든 유저의 데이터를 갱신하였습니다.!!";
    public const string ReadOfUnknown = "유저 데이터 갱신중 오류가 발생하였습니다.";
    public const string WriteAll = "변경된 유저데이터를\n서버에 적용합니다.!!";
    public const string AllWritten = "모든 유저의 적용하였습니다.!!";
    public const string WriteOfUnknown = "유저 데이터 적용중 오류가 발생하였습니다.";
    public const string DrawAll = "모든 유저의 홈런더비 점수를\n랜덤으로 변경합니다.!!";
    public const string NobodyChosen = "유저가 선택되지 않았습니다.!!";
    public const string NotRead = "먼저 유저데이터를 서버로 부터 받아와야 합니다.!!";
    public const string NoTeamChosen = "데이터를 가지고올 팀을 먼저 선택해야 합니다.!!";
    public const string NoRecord = "선수 기록이 없습니다.!!";

    /// <summary>
    /// Only puts a word in front of the text for an unknown account, so a change to NoSuchAccount
    /// shows in both messages.
    /// </summary>
    public static string NoSuchReadAccount(int user, int team) =>
        $"요청한 {NoSuchAccount(user, team)}";

    /// <summary>
    /// User 12 with team 30 gives "유저인덱스(12)와 팀인덱스(30)가" as the first line.
    /// </summary>
    public static string NoSuchAccount(int user, int team) =>
        $"유저인덱스({user})와 팀인덱스({team})가\n매칭되는 데이터가 없습니다.!!\n데이터를 확인하시기 바랍니다.";
}
