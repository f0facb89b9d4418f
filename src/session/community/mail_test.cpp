/*
 * Plays the message service against a real mail model and compares two logs: told, the words its
 * events leave behind, and sent(), the commands that went out since it was last asked. The
 * fixture's helpers push a count, a page of heads or a content in and let frames pass where the
 * model has to act on its timers. The tests go through paging, reading, the system's texts,
 * deleting and sending, mostly with several requests queued so that their order shows.
 */
#include "session/community/community_test.h"

namespace Va2::User::Message {

using ToUser = WbLegacy::Protocols::WbMessageServiceToUserCommandType;

static WbMailInfo mail(int32_t index, uint8_t type = 0, bool hasAttachment = false) {
  return {.mailIndex = index, .senderName = "Amy", .type = type, .hasAttachment = hasAttachment, .title = "哈囉"};
}

// As the service writes a head: what it says of the content has the content's own length.
static std::string received(const WbMailInfo& info) {
  // The head keeps its first 72 bytes, which are 144 hex digits, and size + 1 zero bytes follow. A
  // size of 10 thus gives 72 + 11 = 83 bytes.
  Command whole(0, info);
  std::string text = hex(whole.contentData()).substr(0, 2 * 72);
  return text + std::string(size_t(2 * (info.size + 1)), '0');
}

struct Mail : CommunityTest {
  void SetUp() override {
    CommunityTest::SetUp();
    mails = &messages->mailListModel;
    const auto hear = [this](eng::Event<>& event, const char* word) { event.add([this, word] { say(word); }); };
    hear(mails->OnUpdateMailEvent, "list");
    hear(mails->OnHaveNewMailEvent, "new");
    hear(mails->OnSendMailSucessEvent, "sent");
    hear(mails->OnSendMailFailEvent, "notsent");
    hear(mails->OnDeleteMailSucessEvent, "deleted");
    hear(mails->OnDeleteMailFailEvent, "notdeleted");
    hear(mails->OnGetContentFailEvent, "nocontent");
    hear(mails->OnOvkSendTooFastEvent, "toofast");
    hear(mails->OnOvkMsgBoxFullEvent, "full");
    hear(mails->OnOvkSelectNoneFailEvent, "none");
    mails->OnUpdateMailContentEvent.add(
        [this](int32_t index, const MailContentInfo& body) { say(std::to_string(index) + ":" + body.content); });
    // The login makes the model ask for its mail at once. Taking that command out of sent() here
    // lets each test begin with an empty log.
    tellLegacy(ToUser::PLAYER_BASE_DATA, self());
    EXPECT_EQ(sent(), about(223, 3));
  }
  void tellNumber(ToUser type, int32_t data) {
    tellLegacy(type, IntData{self(), data});
    frames(0.1);
  }
  void tellPage(std::initializer_list<WbMailInfo> heads) {
    std::string page = bytes(self()) + bytes(int32_t(0)) + bytes(int32_t(heads.size()));
    // A page has ten places whatever it holds; default heads fill the rest. The size counts hex
    // digits, so the padding goes to a multiple of four bytes: 166 digits leave 6 over and get two
    // zeros, one byte.
    for (int i = 0; i < 10; ++i) {
      const WbMailInfo head = i < int(heads.size()) ? heads.begin()[i] : WbMailInfo{};
      page += std::string((8 - page.size() % 8) % 8, '0') + received(head);
    }
    Command inner(ToUser::SEND_MAIL_LIST);
    for (size_t i = 0; i < page.size(); i += 2) inner.WriteUint8(uint8_t(std::stoi(page.substr(i, 2), nullptr, 16)));
    push("service1", 64, hex(inner.Frame(false)));
  }
  void tellContent(const std::string& text) {
    tellLegacy(ToUser::SEND_MAIL_CONTENT, MailContentInfo{.ToUser = self(), .content = text});
    frames(0.1);
  }
  std::string about(int type, int32_t data) { return std::to_string(type) + ":" + bytes(IntData{self(), data}); }

  MailListModel* mails = nullptr;
};

TEST_F(Mail, IsFetchedPageByPage) {
  // A negative number is a sign and no count: it raises the event for new mail, and the client
  // then asks for the real count.
  tellNumber(ToUser::SEND_MAIL_COUNT, -3);
  EXPECT_EQ(told, "new");
  EXPECT_EQ(sent(), about(223, 1));
  tellNumber(ToUser::SEND_MAIL_COUNT, 4);
  EXPECT_EQ(sent(), about(221, -1)) << "and the count is asked for once only";

  // A longer first head moves the following ones, so the page is read right only if each length is
  // respected.
  WbMailInfo longer = mail(11);
  longer.size = 10;
  tellPage({longer, mail(12, 0, true), mail(13, 2)});
  EXPECT_EQ(told, "list");
  ASSERT_EQ(mails->mailList().size(), 2u);
  EXPECT_EQ(mails->mailList()[1].mailIndex, 13);
  EXPECT_EQ(mails->mailList()[1].title, "哈囉");
  EXPECT_TRUE(mails->hasFlickerMail());
  // The next page is asked for between 4 and 5.2 seconds after the last one, starting from 13, the
  // last head received.
  frames(4);
  EXPECT_EQ(sent(), "");
  frames(1.2);
  EXPECT_EQ(sent(), about(221, 13));
  // Mail 11 comes a second time and must not count twice: 11, 12, 13 and 14 make the four that
  // were announced.
  tellPage({mail(11), mail(14)});
  frames(6);
  EXPECT_EQ(sent(), "") << "all four are there";
  EXPECT_EQ(mails->mailList().size(), 3u);

  // Mail 15 is news only once, type 2 is listed without counting as unread, and an attachment
  // keeps 17 off the list. The count still rises by three, from 4 to 7.
  const std::pair<WbMailInfo, const char*> arrivals[] = {
      {mail(15), "new list"}, {mail(15), ""}, {mail(16, 2), "list"}, {mail(17, 0, true), ""}};
  for (const auto& [head, expected] : arrivals) {
    tellLegacy(ToUser::SEND_MAIL_NEW, head);
    EXPECT_EQ(told, expected) << head.mailIndex;
  }
  EXPECT_EQ(mails->mailList()[0].mailIndex, 16);
  EXPECT_EQ(mails->mailCount(), 7u);
}

TEST_F(Mail, IsReadOneAfterTheOther) {
  tellPage({mail(1, 1), mail(2), mail(3)});
  mails->RequestMailContent(1);
  mails->RequestMailContent(2);
  frames(0.1);
  EXPECT_EQ(sent(), about(222, 1));
  // Mail 1 has type 1, so its code becomes a sentence. The deadline shown lies 30 days after
  // 1970/1/1, as the head was given no time.
  tellContent("ab,節日,金幣");
  EXPECT_EQ(told,
            "1:恭喜您參加節日活動，並獲得獎項：金幣，欲領取該獎品請點右側'領取鈕'。\n領獎期限：1970/1/31 00:00:00");
  EXPECT_EQ(sent(), about(224, 1) + " " + about(222, 2));
  tellNumber(ToUser::MAIL_ERROR, -93);
  EXPECT_EQ(told, "nocontent");

  told.clear();
  // This content is already here, so it is told at once; the commands checked below hold no second
  // request for mail 1.
  mails->RequestMailContent(1);
  EXPECT_TRUE(told.starts_with("1:"));
  mails->RequestMailContent(3);
  tellContent("a,b");
  EXPECT_EQ(told, "3:a,b");
  EXPECT_EQ(sent(), about(222, 3) + " " + about(224, 3)) << "a refusal stops nothing";
  EXPECT_TRUE(mails->hasFlickerMail()) << "of the second one";
}

TEST(SystemMail, HasItsText) {
  // The codes of five, six and seven letters get two different sentences and none. An event called
  // {1} must come out unchanged, and a fourth part is ignored.
  const std::pair<const char*, const char*> cases[] = {
      {"abcde,E,P", "E，獲得P，欲領取該獎品請點右側'領取鈕'。"},
      {"中文字,{1},P,x", "恭喜您參加{1}活動，並獲得虛擬寶物P，欲領取該獎品請點右側'領取鈕'。"},
      {"abcdef,E,P", "E，獲得P，請速至官網「領獎中心」領取，領獎中心網址為 http://www.portal.example/Prize/index.aspx"},
      {"abcdefg,E,P", ""},
      {",E,P", ""},
      {"a,E", ""},
  };
  for (const auto& [content, text] : cases) EXPECT_EQ(MailListModel::SetSystemMailContent(content), text) << content;
}

TEST_F(Mail, IsDeletedOneAfterTheOther) {
  tellPage({mail(1), mail(2), mail(3), mail(4), mail(5, 0, true)});
  told.clear();
  // Only one deletion is under way at a time. The list is updated after each, but success is told
  // once, when the queue is empty.
  for (const int index : {1, 2, 3}) mails->RequestDeleteMail(index);
  for (const int index : {1, 2, 3}) {
    frames(0.1);
    EXPECT_EQ(sent(), about(225, index));
    tellNumber(ToUser::MAIL_SUCCESS, 3);
    EXPECT_EQ(told, index == 3 ? "list deleted" : "list");
  }
  mails->RequestDeleteMail(4);
  // Mail 5 is turned down by the model itself: the second failure comes without an answer from the
  // service, and no command for 5 is ever sent.
  mails->RequestDeleteMail(5);
  tellNumber(ToUser::MAIL_ERROR, -96);
  EXPECT_EQ(told, "notdeleted");
  frames(6);
  EXPECT_EQ(told, "notdeleted notdeleted") << "not with an attachment";
  mails->RequestDeleteMail(4);
  tellNumber(ToUser::MAIL_SUCCESS, 3);
  EXPECT_EQ(sent(), about(225, 4) + " " + about(225, 4));
  EXPECT_TRUE(mails->mailList().empty());
  EXPECT_FALSE(mails->hasFlickerMail());
}

TEST_F(Mail, IsSent) {
  for (const auto& [to, title] : {std::pair("", "t"), {"Amy", ""}, {"AVeryLongNameIndeed", "t"}}) {
    told.clear();
    mails->RequestSendMail(to, title, "text");
    EXPECT_EQ(told, "notsent") << to;
  }
  mails->RequestSendMail("Amy", "十個字以上的標題會被切", "內容");
  frames(0.1);
  const std::string command = sent();
  // Three digits of type and a colon come before 273 bytes of two hex digits each. The title has
  // eleven characters and does not lengthen the command.
  EXPECT_EQ(command.size(), 4u + 2 * 273) << command;
  // The 36 digits are 18 bytes from byte 28 on: three for Amy, twelve zeros and three ones.
  EXPECT_EQ(command.substr(4 + 2 * 28, 36), "416d79" + std::string(24, '0') + "010101") << command;

  const std::pair<int, const char*> results[] = {{1, "sent"},   {-97, "notsent"}, {-89, "toofast"}, {-88, "full"},
                                                 {-87, "none"}, {-92, ""},        {-90, ""}};
  for (const auto& [result, expected] : results) {
    tellNumber(ToUser::MAIL_ERROR, result);
    EXPECT_EQ(told, expected) << result;
  }
}

}  // namespace Va2::User::Message
