// The mailbox. Each player finds a few mails, who has been here before some older ones too, and gets one more for every
// ten thousand that they bet, and one for each round that was paid after they had gone. "feature mail CREDITS" sends
// one with such a gift.

#include <algorithm>

#include "backend/core/feature.h"
#include "backend/core/words.h"
#include "engine/core/text.h"
#include "lobby/mailbox/records.h"

namespace backend::mail {
namespace {

using namespace MailBox;

constexpr uint32_t service = 27;
constexpr int64_t day = 24 * 3600;
// The type decides in give() what one unit is worth: a credit counts as itself, a pack as
// packWorth.
enum ItemType : int32_t { Credits = 0, Pack = 2 };
constexpr int64_t packWorth = 500;
enum Result : int32_t { Done, NoSuchGift, TooLate };

// The mails of one account, which are kept with the account and so outlast its mailbox windows.
// Ids rise with each mail sent and order the map, so "newer than" is a matter of comparing ids.
class Mails {
 public:
  static Mails& of(Account& account, House& house) { return account.kept.get<Mails>("mail", house, isNew(account)); }

  // The oldest mail is sent first, so that ids and times rise together. A new account starts with
  // ids 1 and 2, another one with 1 to 4.
  Mails(House& house, bool isNew) : m_house(house) {
    if (!isNew) send(said("mail_week"), said("mail_week_text"), {{Credits, 300}}, -9 * day);
    send(said("mail_care"), said("mail_care_text"), {}, -day);
    if (!isNew) send(said("mail_daily"), said("mail_daily_text"), {{Credits, 1000}}, -3600);
    send(said("mail_welcome"), said("mail_welcome_text"), {{Credits, 5000}, {Pack, 1}});
  }

  // The value of ago is added to the present, so a time in the past is negative. A mail starts as
  // unread with its gift open even when it has no gifts.
  void send(std::string title, std::string content, std::vector<std::pair<ItemType, int64_t>> gifts, int64_t ago = 0) {
    const int64_t sent = m_house.unixTime() + ago;
    title = eng::text::replaced(title, "\u200b", "");  // it is cut after so many signs, and word ends would count
    MailData mail{UnreadAndUnGetGift, 0,  ++m_lastId, said("casino"), std::move(title),
                  std::move(content), {}, sent,       sent + 7 * day, sent + 30 * day};
    // Gifts are numbered from 1 for the client. The amount goes second in the external data, where
    // give() looks for it.
    for (const auto& [type, amount] : gifts) {
      mail.m_GiftDataList.push_back(
          {int32_t(mail.m_GiftDataList.size()) + 1, GiftData::Unget, type, {type == Pack, amount}});
    }
    all.emplace(mail.m_lID, std::move(mail));
  }

  // Yields 1 while a mail is still in its first state. Reading it, collecting a gift from it or
  // deleting it ends that.
  int32_t notice() const {
    return std::ranges::any_of(all, [](const auto& entry) { return entry.second.m_iState == UnreadAndUnGetGift; });
  }
  bool isLate(const MailData& mail) const { return mail.m_lGiftDeadlineTS < m_house.unixTime(); }

  std::map<int64_t, MailData> all;
  // Grows with each play and falls back to 0 when a thank-you mail is sent.
  int64_t betSinceGift = 0;

 private:
  House& m_house;
  int64_t m_lastId = 0;
};

class Mailbox : public GameHost {
 public:
  using GameHost::GameHost;

  void command(Message& in) override {
    switch (in.type) {
      case MAILBOX_U2S_GET_NOTICE_REQ:
        return m_seat.reply(MAILBOX_S2U_GET_NOTICE_ACK, m_mails.notice());
      case MAILBOX_U2S_GET_NEW_MAIL_REQ:
        return sendAfter(in.read<int64_t>());
      case MAILBOX_U2S_READ_MAIL_REQ:
        // The maximum can only raise the state, so opening a mail again doesn't undo a higher one.
        if (MailData* mail = find(in.read<int64_t>()))
          mail->m_iState = std::max<int32_t>(mail->m_iState, ReadAndUnGetGift);
        return;
      case MAILBOX_U2S_DELETE_MAIL_REQ:
        // Ids that aren't there are passed over, and gifts still in a deleted mail go with it.
        for (const int64_t id : in.read<std::vector<int64_t>>()) m_mails.all.erase(id);
        return;
      case MAILBOX_U2S_GET_MAIL_GIFT_REQ:
        // The client counts gifts from 1, give() from 0. This case stands last because a jump past
        // its declaration to a later label would not compile.
        const auto [id, gift] = in.read<int64_t, int32_t>();
        return give(find(id), gift - 1);
    }
  }

 private:
  // Asks before it looks up, as the map's operator[] would add an empty mail under an unknown id.
  MailData* find(int64_t id) { return m_mails.all.contains(id) ? &m_mails.all[id] : nullptr; }
  int64_t time() const { return m_seat.house().unixTime(); }

  // Sends one reply for each mail above the given id, oldest first. With ids 1 to 4 and a last id
  // of 2, these are number 1 of 2 and 2 of 2. When there is nothing newer, one reply with zeros
  // and an empty mail still answers the request.
  void sendAfter(int64_t lastId) {
    auto next = m_mails.all.upper_bound(lastId);
    const auto total = int32_t(std::distance(next, m_mails.all.end()));
    if (total == 0) m_seat.reply(MAILBOX_S2U_GET_NEW_MAIL_ACK, Done, 0, 0, MailData{}, time());
    for (int32_t number = 1; number <= total; ++number, ++next) {
      m_seat.reply(MAILBOX_S2U_GET_NEW_MAIL_ACK, Done, number, total, next->second, time());
    }
  }

  // A gift that is asked for again is confirmed again, and paid once.
  void give(MailData* mail, int32_t index) {
    // The cast turns a negative index into a huge one, so this one comparison covers both ends of
    // the list.
    if (!mail || size_t(index) >= mail->m_GiftDataList.size())
      return m_seat.reply(MAILBOX_S2U_GET_MAIL_GIFT_ACK, NoSuchGift);
    // This comes before the look at the gift's state, so past the deadline even a collected gift
    // is answered with TooLate.
    if (m_mails.isLate(*mail)) return m_seat.reply(MAILBOX_S2U_GET_MAIL_GIFT_ACK, TooLate);
    GiftData& gift = mail->m_GiftDataList[size_t(index)];
    // Marks the gift and tests its former state in one step. A repeated request skips the payment
    // but still gets the reply below.
    if (std::exchange(gift.m_iState, GiftData::Got) != GiftData::Got) {
      // One pack is worth 1 * 500 credits, while 300 credits are worth 300.
      const int64_t worth = gift.m_lExternalDataList[1] * (gift.m_iType == Pack ? packWorth : 1);
      m_seat.account().add(worth);
      if (gift.m_iType == Pack)
        mail->m_sContent += "@&@&" + eng::text::format(said("mail_chest"), {eng::text::number(worth, "N0")});
    }
    // After the first of the welcome mail's two gifts the mail counts as read with a gift open,
    // and after the second as done.
    const bool hasAll = std::ranges::all_of(mail->m_GiftDataList, [](auto& g) { return g.m_iState == GiftData::Got; });
    mail->m_iState = hasAll ? ReadAndGetGift : ReadAndUnGetGift;
    m_seat.reply(MAILBOX_S2U_GET_MAIL_GIFT_ACK, Done, index, *mail, time());
  }

  // A reference to the account's own mails, so that a mail sent by a play while the window is open
  // is seen here too.
  Mails& m_mails = Mails::of(m_seat.account(), m_seat.house());
};

// What became of a round whose player had closed the window. Fish shooters have none: there the last shots are settled.
void tellOfRound(Mails& mails, const Play& play) {
  // A game that isn't in the list has no title to name, so it gets no mail either.
  const auto game = std::ranges::find(games(), play.gameId, &Game::id);
  if (game == games().end() || play.kind == "Fish") return;
  const std::string won = eng::text::number(play.won, "N0");
  mails.send(eng::text::format(said("mail_round"), {game->title}),
             eng::text::format(said(play.won > 0 ? "mail_round_paid" : "mail_round_lost"), {won}), {});
}

const bool isServed = addFeature("mail", [](Feature& feature) {
  feature.addService(service, hostOf<Mailbox>);
  feature.lobbyBundles = {"mail_box"};
  feature.versions["AddUtcHours"] = "8";
  // Stores the mail first and then notifies this account's open mailboxes. Without one, the mail
  // is found at the next notice request.
  const auto thank = [&feature](Account& account, int64_t credits) {
    Mails::of(account, feature.house()).send(said("mail_thanks"), said("mail_thanks_text"), {{Credits, credits}});
    for (Seat* seat : feature.seatsAt(service)) {
      if (&seat->account() == &account) seat->reply(MAILBOX_S2U_GET_NOTICE_ACK, 1);
    }
  };
  // Takes a copy of thank, since the handler outlives this function's local variables.
  feature.obeys = [thank](Account& account, std::string_view credits) {
    thank(account, std::stoll(std::string(credits)));
  };
  feature.onPlay([&feature, thank](const Play& play) {
    Mails& mails = Mails::of(play.account, feature.house());
    if (!play.account.tellsMoney) tellOfRound(mails, play);
    int64_t& bet = mails.betSinceGift;
    // The whole sum is used up at once: 9900 and then 300 make 10,200, which gives 102 credits,
    // and counting restarts at 0. One play of 25,000 brings a single mail with 250.
    if ((bet += play.bet) >= 10000) thank(play.account, std::exchange(bet, 0) / 100);
  });
});

}  // namespace
}  // namespace backend::mail
