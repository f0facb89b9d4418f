/*
 * Fetches the player's mail from the message service piece by piece: first the number of mails,
 * then their heads in pages, then a text when somebody asks for it. Contents and deletions each
 * allow one open request at a time, remembered by its index, while further ones wait in a queue.
 * The next is sent when an answer arrives or when MainProcess finds its timer due. PlayerLogin
 * must come first, because it sets the name that the requests carry.
 */
#include "session/community/mail_list_model.h"

#include <algorithm>

#include "engine/core/text.h"
#include "net/morwen/utility.h"
#include "session/login/web_config.h"

namespace Va2::User::Message {

using Morwen::Tracer;

static constexpr uint32_t kPause = 5000;  // milliseconds between two pages, and before a request is tried again

MailListModel::MailListModel(IUserClient& userClient, MessageClientSendCommand sendCommand)
    : m_userClient(userClient), m_sendCommand(std::move(sendCommand)) {}

void MailListModel::MainProcess() {
  if (m_requestNextListTimer) OnRequestNextList();
  if (m_requestNextContentTimer) OnRequestNextContent();
  if (m_deleteNextMailTimer) OnDeleteNextMail();
}

void MailListModel::request(ToService type, int32_t about) { m_sendCommand(Command(type, IntData{m_userName, about})); }

void MailListModel::PlayerLogin() {
  m_userName = {m_userClient.nickname(), m_userClient.accountId()};
  GetMailBaseREQ(IntDataType::FLASH_FOR_FLASH);
}

// --- heads

std::vector<WbMailInfo> MailListModel::mailList() const {
  std::vector<WbMailInfo> mails;
  // at() throws for an unknown index, so whatever is in m_mailList must be in m_mailMap as well.
  // Hence mails are stored before they are listed and deleted from both together.
  for (const int32_t index : m_mailList) mails.push_back(m_mailMap.at(index));
  return mails;
}

void MailListModel::OnReceiveMailBase(int32_t countOrSign) {
  // One number has two meanings: from 0 up it is the count of mails, below 0 a sign from
  // MailFilckerType. A count of 0 asks for no page.
  if (countOrSign >= 0) {
    m_mailCount = uint32_t(countOrSign);
    if (m_mailCount) request(ToService::GET_MAIL_LIST, kNone);
    return;
  }
  switch (MailFilckerType(countOrSign)) {
    case MailFilckerType::FILCKER_NORMAL_MAIL:
      return OnHaveNewMailEvent();
    case MailFilckerType::FILCKER_OFF:
      return;
    case MailFilckerType::FLICKER_ON:
      return Tracer::WriteInfo("Flash 沒有此編號");
    default:
      Tracer::WriteError("GetMailBaseACK() data_.data(" + std::to_string(countOrSign) + ")");
  }
}

void MailListModel::store(const WbMailInfo& mail) {
  m_mailMap[mail.mailIndex] = mail;
  // Counts mails with attachments too, though they are not listed, because OnRequestNextList
  // compares this with the service's total.
  ++m_mailRecvCount;
}

void MailListModel::OnReceiveMailList(const WbMailList& page) {
  // Trusts neither number alone: a capacity of 5 with 3 entries gives 3, a negative one gives 0.
  const size_t count = size_t(std::clamp(page.capacity, 0, int32_t(page.mailList.size())));
  if (count == 0) return;
  const size_t before = m_mailList.size();
  for (size_t i = 0; i < count; ++i) {
    const WbMailInfo& mail = page.mailList[i];
    // Skipped before it is counted; a mail counted twice would end the paging too early.
    if (m_mailMap.contains(mail.mailIndex)) continue;
    store(mail);
    // The last new mail marks where the next page begins.
    m_mailIndex = mail.mailIndex;
    if (mail.hasAttachment) continue;
    m_mailList.push_back(mail.mailIndex);
    if (isUnread(mail)) ++m_flashNum;
  }
  m_requestNextListTimer.Start(kPause);
  if (m_mailList.size() != before) OnUpdateMailEvent();
}

void MailListModel::OnRequestNextList() {
  if (m_mailIndex == kNone) return m_requestNextListTimer.Clear();
  m_requestNextListTimer.Restart();
  // If no answer came, m_mailIndex is still the same, so the same page is asked for again after
  // the pause.
  if (m_mailRecvCount < m_mailCount) request(ToService::GET_MAIL_LIST, m_mailIndex);
}

void MailListModel::OnReceiveNewMail(const WbMailInfo& mail) {
  if (m_mailMap.contains(mail.mailIndex)) return Tracer::WriteInfo("有重複的信!!");
  store(mail);
  // Both counts grow together, so paging is not disturbed: 20 of 50 becomes 21 of 51, and 30 are
  // still to come. For the same reason m_mailIndex is left alone.
  ++m_mailCount;
  if (mail.hasAttachment) return;
  m_mailList.push_front(mail.mailIndex);
  if (isUnread(mail)) ++m_flashNum;
  if (mail.type != 2) OnHaveNewMailEvent();
  OnUpdateMailEvent();
}

// --- what is in them

const MailContentInfo* MailListModel::GetMailContentInfo(int32_t mailIndex) const {
  const auto found = m_mailContentMap.find(mailIndex);
  return found == m_mailContentMap.end() ? nullptr : &found->second;
}

void MailListModel::RequestMailContent(int32_t mailIndex) {
  if (const MailContentInfo* known = GetMailContentInfo(mailIndex)) return OnUpdateMailContentEvent(mailIndex, *known);
  // The answer is matched to this remembered index, so a second request must not go out before the
  // first is over.
  if (m_nowRequestContentIndex == kNone) {
    m_nowRequestContentIndex = mailIndex;
    return request(ToService::GET_MAIL_CONTENT, mailIndex);
  }
  m_nextContentIndexQueue.push_back(mailIndex);
  m_requestNextContentTimer.Start(kPause);
}

static std::string lastDayToClaim(int32_t createTime) {
  constexpr int64_t kDay = 86400 * DateTime::kTicksPerSecond;
  const DateTime created = Types::CStyleDatetimeConverter::ConvertCStyleTicksToCShapDatetime(createTime);
  // Thirty days after the mail was written, with the time of day dropped: a mail of 5 March gives
  // 4 April.
  const eng::Date last = DateTime{created.ticks + 30 * kDay}.parts();
  return eng::text::format("\n領獎期限：{0}/{1}/{2} 00:00:00", {last.year, last.month, last.day});
}

void MailListModel::OnReceiveMailContent(MailContentInfo body) {
  // Frees the place before the events are raised, so that a listener may ask for the next content
  // right away.
  const int32_t index = std::exchange(m_nowRequestContentIndex, kNone);
  if (const auto found = m_mailMap.find(index); found != m_mailMap.end()) {
    WbMailInfo& mail = found->second;
    // A text that does not follow the pattern gives an empty string, and the content then stays as
    // it came.
    if (mail.type >= 1 && mail.type <= 5)
      if (std::string text = SetSystemMailContent(body.content); !text.empty()) body.content = std::move(text);
    // Appended after the replacement above, which would otherwise overwrite it.
    if (mail.type == 1 || mail.type == 3) body.content += lastDayToClaim(mail.createTime);
    if (!mail.isRead) {
      // Must come before isRead is set. Mails with attachments were never counted as unread, so
      // they are not taken off either.
      if (isUnread(mail) && !mail.hasAttachment) --m_flashNum;
      mail.isRead = true;
      mail.content = body.content;
      request(ToService::SEND_MAIL_READED, index);
    }
  }
  m_mailContentMap[index] = body;
  OnUpdateMailContentEvent(index, body);
  if (m_nowRequestContentIndex == kNone) OnRequestNextContent();
}

void MailListModel::OnRequestNextContent() {
  m_requestNextContentTimer.Restart();
  if (m_nowRequestContentIndex != kNone) return;
  if (m_nextContentIndexQueue.empty()) return m_requestNextContentTimer.Clear();
  const int32_t next = m_nextContentIndexQueue.front();
  m_nextContentIndexQueue.pop_front();
  // If this content has become known in the meantime, no request goes out, and the timer brings
  // the next one.
  RequestMailContent(next);
}

// Builds the text from "number,event,prize", where the number counts from 1: "5,A,B" takes the
// fifth text and gives "A，獲得B，…". A number out of range or fewer than three fields gives an empty
// string.
std::string MailListModel::SetSystemMailContent(const std::string& content) {
  static constexpr std::string_view kTexts[] = {
      "恭喜您參加{0}活動，並獲得獎項：{1}，該獎項已匯入您的遊戲帳號中。",
      "恭喜您參加{0}活動，並獲得獎項：{1}，欲領取該獎品請點右側'領取鈕'。",
      "恭喜您參加{0}活動，並獲得虛擬寶物{1}，欲領取該獎品請點右側'領取鈕'。",
      "恭喜您參加{0}活動，並獲得獎項：{1}，請速至官網「領獎中心」領取，領獎中心網址為 {2}",
      "{0}，獲得{1}，欲領取該獎品請點右側'領取鈕'。",
      "{0}，獲得{1}，請速至官網「領獎中心」領取，領獎中心網址為 {2}"};
  const auto fields = eng::text::split(content, ",");
  const size_t number = size_t(eng::text::units(fields[0]));
  if (number < 1 || number > std::size(kTexts) || fields.size() < 3) return "";
  const std::string prizeCentre = "http://www." + WebConfig::domains.production + "/Prize/index.aspx";
  return eng::text::format(kTexts[number - 1], {fields[1], fields[2], prizeCentre});
}

// --- sent and deleted

void MailListModel::RequestSendMail(const std::string& reciver, const std::string& title, const std::string& content) {
  const size_t length = toBytes(reciver, Common::StringType::NARROW).size();
  if (reciver.empty() || title.empty() || content.empty() ||
      length > WbLegacy::Protocols::ConstValue::USER_NICKNAME_LENGTH)  // cut, it would be another player's name
    return OnSendMailFailEvent();
  // On the way out the names change places: toUser holds the player himself and senderName the
  // receiver.
  m_sendCommand(Command(ToService::SEND_MAIL_NEW, WbMailInfo{.toUser = m_userName,
                                                             .senderName = reciver,
                                                             .type = 1,
                                                             .isRead = true,
                                                             .hasAttachment = true,
                                                             .title = title,
                                                             .content = content}));
}

void MailListModel::RequestDeleteMail(int32_t mailIndex) {
  // The service's result is a bare code without an index, so only one deletion may be open at a
  // time.
  if (m_nowDeleteIndex != kNone) {
    m_nextDeleteIndexQueue.push_back(mailIndex);
    return m_deleteNextMailTimer.Start(kPause);
  }
  const auto found = m_mailMap.find(mailIndex);
  if (found == m_mailMap.end())
    return Tracer::WriteError("DeleteMail -> 遺失的 $mail_index" + std::to_string(mailIndex));
  if (found->second.hasAttachment) {
    Tracer::WriteError("DeleteMailREQ, 不能刪除有附件的信件, Mail index : " + std::to_string(mailIndex));
    // One mail that may not be deleted ends the whole series; those still waiting are dropped.
    m_nextDeleteIndexQueue.clear();
    return OnDeleteMailFailEvent();
  }
  m_nowDeleteIndex = mailIndex;
  request(ToService::SEND_MAIL_DELETE, mailIndex);
}

void MailListModel::onDeleted() {
  const auto found = m_mailMap.find(std::exchange(m_nowDeleteIndex, kNone));
  if (found != m_mailMap.end()) {
    // No check for attachments is needed, since RequestDeleteMail lets no such mail through.
    if (isUnread(found->second)) --m_flashNum;
    // Must precede the erasure from the map, which makes found invalid.
    std::erase(m_mailList, found->first);
    m_mailMap.erase(found);
    OnUpdateMailEvent();
  }
  if (m_nowDeleteIndex != kNone) return;  // somebody who heard of it has asked for another one
  // Success is reported once for a series, after its last mail, not for each one.
  if (m_nextDeleteIndexQueue.empty()) return OnDeleteMailSucessEvent();
  OnDeleteNextMail();
}

void MailListModel::OnDeleteNextMail() {
  m_deleteNextMailTimer.Restart();
  if (m_nowDeleteIndex != kNone) return;
  if (m_nextDeleteIndexQueue.empty()) return m_deleteNextMailTimer.Clear();
  const int32_t next = m_nextDeleteIndexQueue.front();
  m_nextDeleteIndexQueue.pop_front();
  // If the mail has vanished by now, nothing is sent and the place stays free; the timer then goes
  // on with the next.
  RequestDeleteMail(next);
}

// A refused request is over, too: the next one may go.
void MailListModel::OnReceiveMailResult(int32_t result) {
  using enum MailSucessFailState;
  switch (MailSucessFailState(result)) {
    case INSERT_SUCCESS:
      return OnSendMailSucessEvent();
    case INSERT_FAIL:
      return OnSendMailFailEvent();
    case DELETE_SUCCESS:
      return onDeleted();
    case DELETE_FAIL:
      m_nowDeleteIndex = kNone;
      return OnDeleteMailFailEvent();
    case GETCONTENT_FAIL:
      m_nowRequestContentIndex = kNone;
      return OnGetContentFailEvent();
    case SEND_TOOFAST:
      return OnOvkSendTooFastEvent();
    case BOX_FULL:
      return OnOvkMsgBoxFullEvent();
    case SELECT_NONE:
      return OnOvkSelectNoneFailEvent();
    default:
      // Codes that have a name but no case above pass silently; only unknown numbers are logged.
      if (eng::enumName(MailSucessFailState(result)).empty())
        Tracer::WriteError("AckCodePROC, 未知的編號：" + std::to_string(result));
  }
}

}  // namespace Va2::User::Message
