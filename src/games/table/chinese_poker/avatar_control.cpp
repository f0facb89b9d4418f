#include "games/table/chinese_poker/avatar_control.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(ChinesePoker_AvatarControl)

using namespace chinese_poker;
using P = ChinesePokerProtocol;

void ChinesePoker_AvatarControl::onStart() {
  ChinesePoker_Join& server = *GlobalResource->server;
  m_PokerAnimation->setActive(false);
  GlobalResource->emojisAllowed.add({this, [this](bool isAllowed) { EmojiDisable(!isAllowed); }});
  emojis->sent.add({this, &ChinesePoker_AvatarControl::SendEmoji});
  emojis->paused.add({this, [this](bool) { showEmojiButton(); }});
  server.dgPlayerIn.add({this, [this] { PlayerIn(false); }});
  server.dgPlayerUpdate.add({this, [this] { PlayerUpdate(OTHER); }});
  server.dgChat.add({this, [this](const std::vector<ChinesePoker_ChatInfo>& said) {
    for (const auto& entry : said) {  // the player's own were shown when they were sent
      const int32_t from = entry.m_PlayerInfo.m_iSeatID;
      if (size_t(from) < m_PlayerSeat.size() && from != data().m_iSeatID) seat(from).UpdateChat(entry.m_iChatData);
    }
  }});
  EmojiDisable(true);
}

// --- who sits where

std::vector<int> ChinesePoker_AvatarControl::seated() const {
  std::vector<int> seats;
  for (int id = 0; id < P::kSeats; ++id)
    if (data().isSeated(id)) seats.push_back(id);
  return seats;
}

std::vector<int> ChinesePoker_AvatarControl::compared() const {
  std::vector<int> seats = seated();
  std::erase_if(seats, [this](int id) { return !data().isCompared(id); });
  return seats;
}

void ChinesePoker_AvatarControl::PlayerIn(bool JoinHalfway) {
  constexpr Color kOwn{0, 0.757f, 1, 1}, kOthers{0.263f, 0.263f, 0.263f, 1};
  for (int id = 0; id < P::kSeats; ++id) {
    const ChinesePoker_PlayerInfo& player = data().m_PlayerInfo[size_t(id)];
    const bool isTaken = data().isSeated(id), isOwn = id == data().m_iSeatID;
    ChinesePoker_AvatarBase& place = seat(id);
    const RESULT_INFO& line = m_PlayerResult[size_t(id)];
    line.portrait->object().setActive(isTaken);
    line.plate->color = isOwn ? kOwn : kOthers;
    line.plate->color.a = isTaken ? 1 : 0;
    line.m_WinFrame->color.a = 0;
    line.m_Money->text.clear();
    line.m_Money->object().setPos({});
    if (isTaken) {
      place.SettingSeat(player);
      place.SetPlayerStatus(JoinHalfway ? ChinesePoker_AvatarBase::Playing : ChinesePoker_AvatarBase::Occupied);
      line.portrait->show(player.m_iAvatarID);
      line.portrait->m_SpecialAvatarFrame->picture = place.portrait->m_SpecialAvatarFrame->picture;
    } else if (place.isTaken()) {
      place.CleanupSeat();
    }
    line.m_ID->text = place.m_ID->text;
  }
}

void ChinesePoker_AvatarControl::PlayerUpdate(UPDATE_TYPE status) {
  for (const int id : seated()) {
    if (status == OTHER) seat(id).SetPlayerStatus(ChinesePoker_AvatarBase::None);
    if (status == OTHER || size_t(id) >= data().m_iSortingState.size()) continue;
    const int8_t state = data().m_iSortingState[size_t(id)];
    if (state == P::SORTING) seat(id).SetPlayerStatus(ChinesePoker_AvatarBase::Setting);
    if (state == P::SORTING_DONE) seat(id).SetPlayerStatus(ChinesePoker_AvatarBase::Done);
  }
}

void ChinesePoker_AvatarControl::SetMasterMoney(int32_t money) {
  master().m_Money->SetTargetNumberNow(0);
  master().m_Money->SetTargetNumber(money);
}

void ChinesePoker_AvatarControl::AddMasterMoney(int32_t money) { master().m_Money->AddTargetNumber(money); }

void ChinesePoker_AvatarControl::DealAllPoker() {
  for (int c = 0; c < P::kSeats; ++c) {
    ChinesePoker_AvatarBase& place = *m_PlayerSeat[size_t((data().m_iSeatID + c) % P::kSeats)];
    place.start(place.DealTablePoker(float(c) * place.m_DealTime));
  }
}

void ChinesePoker_AvatarControl::playPokerAnimation(PokerClip clip) {
  m_PokerAnimation->setActive(true);
  for (int i = 0; const auto& each : m_PokerAniClip) each->setActive(i++ == clip);
}

void ChinesePoker_AvatarControl::ClearNoPlayerPoker() {
  for (const auto& place : m_PlayerSeat) place->ClearNoPlayerPoker();
}

void ChinesePoker_AvatarControl::ClearTable() {
  m_PokerAnimation->setActive(false);
  effects->stopAll();
  effects->clear();
  for (const auto& place : m_PlayerSeat) {
    place->stopAll();
    place->CleanupSeatTable();
  }
}

// --- the comparison

bool ChinesePoker_AvatarControl::beats(int seat, int other, int row) const {
  const auto& rank = data().m_DrawingInfo->m_vecHandRank[size_t(row)].m_iRank;
  return data().isCompared(seat) && data().isCompared(other) && rank[size_t(seat)] < rank[size_t(other)];
}

std::vector<Vec3> ChinesePoker_AvatarControl::placesOfOpponents(int id) const {
  std::vector<Vec3> places;
  for (int k = 0; k < P::kSeats - 1; ++k) {
    const int other = opponent(id, k);
    if (data().isCompared(other)) places.push_back(seat(other).portrait->object().worldPos());
  }
  return places;
}

void ChinesePoker_AvatarControl::prepareHands(int id) {
  RowHands hands = check(rowsOf(data().m_DrawingInfo->m_vecAllPlayerHandCard[size_t(id)]));
  if (winInfo(id).m_iWinType != 0)  // the server says so, however the cards lie
    for (table::PokerHand& hand : hands) {
      hand.type = kDragon;
      std::sort(hand.cards.begin(), hand.cards.begin() + hand.count,
                [](int a, int b) { return table::cardNumber(a) < table::cardNumber(b); });
    }
  seat(id).prepare(hands);
}

void ChinesePoker_AvatarControl::markWins(int id, int row) {
  for (int k = 0; k < P::kSeats - 1; ++k)
    if (beats(id, opponent(id, k), row)) seat(id).marks(row)[size_t(k)]->setActive(true);
}

// From the worst row to the best; of equal ones the higher seat first.
Routine ChinesePoker_AvatarControl::OpenPoker(int row) {
  std::vector<int> order;
  for (const int id : compared())
    if (winInfo(id).m_iWinType == 0) order.push_back(id);
  const auto rank = data().m_DrawingInfo->m_vecHandRank[size_t(row)].m_iRank;
  std::ranges::sort(order, [&](int a, int b) {
    return rank[size_t(a)] != rank[size_t(b)] ? rank[size_t(a)] > rank[size_t(b)] : a > b;
  });

  for (const int id : order) {
    prepareHands(id);
    co_await seat(id).OpenPoker(row);
  }
  if (!order.empty()) start(ShowOddsSound());
  for (const int id : order) seat(id).start(seat(id).ShowOdds(row, winInfo(id).m_vecHandsWin[size_t(row)]));
  co_await seconds(0.5);

  int most = 0;
  for (const int id : order) {
    int count = 0;
    for (int k = 0; k < P::kSeats - 1; ++k) count += beats(id, opponent(id, k), row);
    start(ShowStar(id, count, rank[size_t(id)] == 1));
    most = std::max(most, count);
  }
  co_await seconds(most * 0.1);
  for (const int id : order) markWins(id, row);
  co_await seconds(1);
}

// One for each row that was beaten, side by side in the middle.
Routine ChinesePoker_AvatarControl::ShowStar(int id, int count, bool isFirst) {
  constexpr float kStep = 44;
  const auto stars = seat(id).ShowGunMarkBig;
  for (int i = 0; i < count; ++i) {
    const Ref<Object> star = stars[size_t(i)], shadow = star->find("shadow");
    star->setPos({(float(i) - float(count - 1) / 2) * kStep, 0, 0});
    star->setScale({0, 0, 1});
    star->setActive(true);
    shadow->setActive(false);
    tween::scale(star, {1, 1, 1}, 0.1f);
    co_await seconds(0.1);
    shadow->setActive(isFirst);
  }
}

Routine ChinesePoker_AvatarControl::ShowOddsSound() {
  co_await seconds(0.1);
  GlobalResource->SndMgr->Play("_Table_ShowOdds");
}

Routine ChinesePoker_AvatarControl::OpenDragon() {
  std::vector<int> dragons;
  for (const int id : compared())
    if (winInfo(id).m_iWinType != 0) dragons.push_back(id);
  for (const int id : dragons) {
    prepareHands(id);
    co_await seat(id).OpenPoker(Back);
    co_await effects->dragon(seat(id).object().worldPos(), placesOfOpponents(id));
  }
  if (!dragons.empty()) start(ShowOddsSound());
  for (const int id : dragons) seat(id).start(seat(id).ShowOdds(Back, winInfo(id).m_iSpecialOdds));
  co_await seconds(0.5);
  for (const int id : dragons)
    for (const int row : {Back, Middle, Front}) markWins(id, row);
  co_await seconds(1);
}

Routine ChinesePoker_AvatarControl::OpenQuick(int id) {
  prepareHands(id);
  co_await seat(id).OpenQuick(winInfo(id).m_vecHandsWin);
  for (const int row : {Back, Middle, Front}) markWins(id, row);
  co_await seconds(1);
}

// Who has shot few comes first; a home run has its own show.
Routine ChinesePoker_AvatarControl::PlayGun() {
  const auto victims = [this](int id) { return std::ranges::count(winInfo(id).m_vecAllWinSeat, 1); };
  std::vector<int> shooters;
  for (const int id : compared())
    if (winInfo(id).m_cHomeRun != 1 && victims(id) > 0) shooters.push_back(id);
  std::ranges::stable_sort(shooters, {}, victims);
  for (const int id : shooters)
    for (int k = 0; k < P::kSeats - 1; ++k) {
      const int victim = opponent(id, k);
      if (winInfo(id).m_vecAllWinSeat[size_t(victim)] == 1)
        co_await effects->shoot(seat(id).portrait->object().worldPos(), seat(victim).portrait->object().worldPos(), k,
                                data().isIn(P::HALL_TYPE_HIGH));
    }
}

Routine ChinesePoker_AvatarControl::PlayHomeRun() {
  for (const int id : compared())
    if (winInfo(id).m_cHomeRun == 1)
      co_await effects->homeRun(seat(id).portrait->object().worldPos(), placesOfOpponents(id),
                                data().isIn(P::HALL_TYPE_HIGH));
}

// --- emojis

void ChinesePoker_AvatarControl::EmojiDisable(bool disable) {
  EmojiStatus = !disable;
  showEmojiButton();
}

void ChinesePoker_AvatarControl::showEmojiButton() {
  const bool isOpen = EmojiStatus && !emojis->isPausing();
  emojiButton->interactable = isOpen;
  emojiButton->object().setActive(EmojiStatus);
  if (isOpen) return;
  emojiButton->on = false;
  emojiWindow->setActive(false);
}

void ChinesePoker_AvatarControl::SendEmoji(int emoji) {
  master().UpdateChat(emoji);
  GlobalResource->server->Send_Chat(0, emoji, 0);
  GlobalResource->SndMgr->Play("_emojiClick");
}
