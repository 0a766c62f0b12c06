namespace Longball.Game.Account;

// The errors of the platform's web services, as texts for the log and for the player.
public sealed partial class QORManager2
{
    private static readonly Dictionary<enumPlatformError, string> s_errorTexts = new()
    {
        [enumPlatformError.SUCCESS] = " ret_code: 0, \tmessage : \tSUCCESS  ",
        [enumPlatformError.INVALID_EMAIL] = " ret_code \t: -1, message: email address \tis \tinvalid  ",
        [enumPlatformError.NO_DOMAIN] = " ret_code \t: -2, message : NO Domain of \tAccount  ",
        [enumPlatformError.INVALID_ACCOUNT_STATUS] = " ret_code \t: -3, message : Status of Acc\tount is invalid  ",
        [enumPlatformError.INVALID_PASSWORD] = " ret_code \t: -4, message : Password do n\tot match  ",
        [enumPlatformError.NOT_FOUND_EMAIL] = " ret_code \t: -5, message : Email is not \tfound  ",
        [enumPlatformError.WAITING_APPROVAL] = " ret_code \t: -6, message : Waiting for approval  ",
        [enumPlatformError.NOT_FOUND_ACCOUNT] = " ret_code \t: -7, message : Account is no\tt found  ",
        [enumPlatformError.NO_PERMISSION] = " ret_code \t: -8, message : No permission\t  ",
        [enumPlatformError.ALREADY_EXISTS_ACCOUNT] = " ret_code \t: -9, message : Account email\t exists already  ",
        [enumPlatformError.NO_GAME_ADMIN] = " ret_code \t: -10, message : NO GAME_ADMIN DATA   ",
        [enumPlatformError.INVALID_DOMAIN] = " ret_code \t: -11, message : Domain do no\tt match  ",
        [enumPlatformError.BLACK_LIST] = " ret_code \t: -12, message : User is black list member  ",
        [enumPlatformError.FAIL_ISSUE_TOKEN] = " ret_code \t: -21, message : Issuing token is fail  ",
        [enumPlatformError.FAIL_CHECK_TOKEN] = " ret_code \t: -22, message : Checking token is fail  ",
        [enumPlatformError.ALREADY_CHECK_TOKEN] = " ret_code \t: -23, message : token was check\ted already  ",
        [enumPlatformError.INVALID_TOKEN_STATUS] = " ret_code \t: -24, message : Status of token\t is invalid  ",
        [enumPlatformError.RECEIPT_ERROR] = " ret_code \t: -25, message : Checking receip\tt is error  ",
        [enumPlatformError.UNDEFINED_STORE] = " ret_code \t: -26, message : Store is undefi\tned  ",
        [enumPlatformError.RECEIPT_VALIDATION_FAIL] = " ret_code \t: -27, message : Validating receipt is fail  ",
        [enumPlatformError.INVALID_TOKEN] = " ret_code \t: -28, message : Token is invali\td  ",
        [enumPlatformError.NOT_FOUND_PURCHASE_INFO] = " ret_code \t: -29, message : Purchase Info is not found  ",
        [enumPlatformError.ALREADY_EXISTS_PLAYER] = " ret_code \t: -31, message : Player exist\ts already  ",
        [enumPlatformError.NOT_FOUND_USER_INFO] = " ret_code \t: -32, message : User Info is\t not found  ",
        [enumPlatformError.USER_STATUS_SANCTION] = " ret_code \t: -33, message : User is sanctioned  ",
        [enumPlatformError.INVALID_GID] = " ret_code \t: -41, message : GID is Invalid\t  ",
        [enumPlatformError.INVALID_GAME_NAME] = " ret_code \t: -42, message : Name of game\t is invalid  ",
        [enumPlatformError.DUPLICATE_GAME_NAME] = " ret_coee \t: -43, message : Game name is\t duplicated  ",
        [enumPlatformError.DUPLICATE_SERVER_NUM] = " ret_code \t: -44, message : Server num is duplicated  ",
        [enumPlatformError.INVALID_COHORT_NUM] = " ret_code \t: -45, message : Cohort num is invalid  ",
        [enumPlatformError.DUPLICATE_COHORT_NUM] = " ret_code \t: -46, message : Cohort num is duplicated  ",
        [enumPlatformError.UNDER_MAINTENANCE] = " ret_code \t: -47, message : Under mainte\tnance  ",
        [enumPlatformError.INVALID_WHITELIST_ID] = " ret_code \t: -48, message : Whitelist id\t is invalid  ",
        [enumPlatformError.DUPLICATE_WHITELIST_ID] = " ret_code \t: -49, message : Whitelist id\t is duplicated  ",
        [enumPlatformError.INVALID_COUPON_TYPE] = " ret_code \t: -51, message : coupon type \tis invalid   ",
        [enumPlatformError.ALREADY_EXISTS_COUPON_STR] = "   ret_code : \t-52, message : COUP\tON STR IS EXISTS ALREADY  ",
        [enumPlatformError.DUPLICATED_COUPON_STR_PREFIX] = " ret_code : \t-53, messgge : COUP\tON STR IS DUPLICATED  ",
        [enumPlatformError.INVALID_COMMON_COUPON_STR] = "   ret_code : \t-54, message : Str \tof common coupon is invalid  ",
        [enumPlatformError.INVALID_INDIVIDUAL_PREFIX] =
            "   ret_code : \t-55, message : Pref\tix of Individual coupon is invalid  ",
        [enumPlatformError.NOT_FOUND_COUPON_STR] = " ret_code \t: -56, message : Coupon_str is not found  ",
        [enumPlatformError.COUPON_EXPIRED] = " ret_code \t: -57, message : Coupon is expired  ",
        [enumPlatformError.COUPON_ALREADY_USED] = " ret_code \t: -58, message : Coupon is used already  ",
        [enumPlatformError.INVALID_PUSH_ID] = " ret_code \t: -61, message : push id is inva\tlid   ",
        [enumPlatformError.NO_EXISTS_PUSH] = " ret_code \t: -62, message : PUSH is not exi\tsts  ",
        [enumPlatformError.FAIL_SENDING] = " ret_code \t: -63, message : Sending Push\t is fail  ",
        [enumPlatformError.DUPLICATE_PRODUCT_ID] = " ret_code \t: -71, message : Product ID is duplicated  ",
        [enumPlatformError.INVALID_HEADER] = " ret_code \t: -81, message : header data \tis invalid   ",
        [enumPlatformError.INVALID_REQ] = " ret_code \t: -82, message : request is invalid  ",
        [enumPlatformError.INVALID_QUERY_OPTION] = " ret_code \t: -83, message : Invalid Query Option  ",
        [enumPlatformError.ROW_IS_EMPTY] = " ret_code \t: -91, message : Row is empty\t  ",
        [enumPlatformError.DUPLICATED_UNIQUE] = " ret_code \t: -92, message : Unique id is\t duplicated  ",
        [enumPlatformError.DUPLICATED_FILENAME] = " ret_code \t: -93, message : Filename is \tduplicated  ",
        [enumPlatformError.NUMBER_LIMIT] = " ret_code \t: -94, message : File count i\ts limited  ",
        [enumPlatformError.DUPLICATE_ANNOUNCE] = " ret_code \t: -101, message : Announce is\t duplicated  ",
        [enumPlatformError.CS_EXISTS_ALREADY] = " ret_code \t: -102, message : user inquiry exists already  ",
        [enumPlatformError.INVALID_CS_ID] = " ret_code \t: -103, message : Invalid CS id\t  ",
        [enumPlatformError.INVALID_ARGUMENT] =
            " ret_code \t: -994, message : The registration token is not a valid FCM registration token  ",
        [enumPlatformError.ELASTICSEARCH_QUERY_ERROR] = "   ret_code : -995\t, message : Elasticsearch Query is error   ",
        [enumPlatformError.SEQUELIZE_QUERY_ERROR] = " ret_code \t: -996, message : Sequelize Query is error  ",
        [enumPlatformError.SERVER_ERROR] = " ret_code \t: -997, message : Server error}\t,",
        [enumPlatformError.DB_QUERY_ERROR] = " ret_code \t: -998, message : DB Query Error  ",
        [enumPlatformError.DB_SERVER_ERROR] = " ret_code \t: -999, message : DB Server Error  ",
    };

    /// <summary>Returns the text that tells the player why a request about his account was refused.</summary>
    public static string Explain(Web_Result refusal) => (enumPlatformError)refusal.ret_code switch
    {
        _ when refusal == new Web_Result() => Texts.NoAnswer,
        enumPlatformError.INVALID_EMAIL => Texts.AccountNameLength,
        enumPlatformError.ALREADY_EXISTS_ACCOUNT => Texts.AccountNameTaken,
        enumPlatformError.INVALID_ACCOUNT_STATUS => Texts.TooManyTries,
        enumPlatformError.INVALID_PASSWORD or enumPlatformError.NOT_FOUND_ACCOUNT => Texts.WrongPassword,
        enumPlatformError.NO_PERMISSION => Texts.SignInAgain,
        enumPlatformError.NO_DOMAIN or enumPlatformError.NOT_FOUND_EMAIL => Texts.EmailNeeded,
        enumPlatformError.DUPLICATED_UNIQUE => Texts.EmailTaken,
        enumPlatformError.FAIL_SENDING => Texts.NoEmails,
        enumPlatformError.INVALID_TOKEN => Texts.WrongCode,
        _ => SystemTexts.LoginFailed.Format(refusal.ret_code),
    };

    /// <summary>Returns the log's text for an error code, or the number if there is none.</summary>
    public static string GetErrorString(int ErrorCode) =>
        s_errorTexts.GetValueOrDefault((enumPlatformError)ErrorCode) ?? ErrorCode.Text();
}
