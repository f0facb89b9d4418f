/*
 * Plays the comparison of the laid hands from the drawing info, which must be there before run()
 * starts. Dragons are opened first, then the ordinary hands row by row, then home runs and shots,
 * and last the player's own points; each step is awaited, so the scenes follow one another.
 * seatsOf() splits the compared seats into dragons and ordinary hands, and that split decides
 * which scenes are played. The server gets its acknowledgement after the last scene, and run()
 * ends once the result has arrived.
 */
#include "games/table/chinese_poker/states.h"

REGISTER_COMPONENT(ChinesePoker_StatePlay)

using namespace chinese_poker;

namespace {

constexpr float kDark = 0.63f;

}  // namespace

Routine ChinesePoker_StatePlay::run() {
  log::write(log::Debug, "### PlayState ###");
  lockBar(true, true);
  GlobalResource->showLeaveRoom(true);
  fadeMusicTo("BGM_LISTEN", 0.5f, 0.5f);
  TimeOutChk->StartCD(90, -1, "SpinState");
  SndMgr->SetMusicVolume(0.5f);
  SndMgr->Play("_startPlay");
  GlobalResource->ShowStartBattleMessage();
  co_await seconds(2.5);
  m_Avatar->ClearNoPlayerPoker();
  GlobalResource->CloseMessage(true);
  GlobalResource->betResult->closeFailure();

  co_await ShowDragon();
  // Rows need two ordinary hands to be compared. A single one beside dragons has been opened by
  // ShowDragon() already.
  if (seatsOf(0).size() > 1) {
    for (const int row : {Back, Middle, Front}) co_await ShowResult(row);
    const auto& infos = data().m_DrawingInfo->m_vecAllPlayerWinInfo;
    // The front row came last, so three big cards are cleared here.
    clearBigCards(m_Avatar->compared(), 3);
    if (std::ranges::count(infos, 1, &ChinesePoker_PlayerWinInfo::m_cHomeRun) > 0) {
      co_await flashDark();
      co_await m_Avatar->PlayHomeRun();
    }
    co_await m_Avatar->PlayGun();
  }
  co_await ShowPoint();
  server->Send_DrawingAck();
  co_await until({this, [this] { return data().m_bRecvResulting; }});
}

std::vector<int> ChinesePoker_StatePlay::seatsOf(int winType) const {
  std::vector<int> seats = m_Avatar->compared();
  std::erase_if(seats, [&](int seat) {
    // Both sides are reduced to zero or not zero, so seatsOf(1) also finds a seat whose win type
    // is 2.
    return (data().m_DrawingInfo->m_vecAllPlayerWinInfo[size_t(seat)].m_iWinType != 0) != (winType != 0);
  });
  return seats;
}

void ChinesePoker_StatePlay::clearBigCards(const std::vector<int>& seats, int count) {
  for (const int seat : seats) m_Avatar->seat(seat).ClearBigPoker(count);
}

Routine ChinesePoker_StatePlay::flashDark() {
  const Ref<Image>& shade = GlobalResource->m_TabelDark;
  shade->color = {0, 0, 0, kDark};
  // Four steps of a tenth of a second, white and black in turn. The alpha stays at kDark
  // throughout and the last step is black, so the table is left dimmed for what follows.
  for (const float light : {1.f, 0.f, 1.f, 0.f}) co_await tween::color(shade, {light, light, light, kDark}, 0.1f);
}

Routine ChinesePoker_StatePlay::ShowDragon() {
  clearBigCards(m_Avatar->compared(), 5);
  if (seatsOf(1).empty()) {
    GlobalResource->m_TabelDark->color = {0, 0, 0, 0};
    // Not awaited: the table darkens while the first row is already being opened.
    tween::fade(GlobalResource->m_TabelDark, kDark, 0.2f);
    co_return;
  }
  co_await flashDark();
  co_await m_Avatar->OpenDragon();
  // Zero means there is nothing to show for the player's own seat, and the label keeps its state.
  if (const int32_t odds = own().m_iSpecialOdds) {
    GlobalResource->m_DragonPoint->text = "(" + signedNumber(odds) + ")";
    GlobalResource->m_DragonPoint->color.a = 1;
  }
  co_await seconds(1);
  // With one ordinary hand left run() skips the rows, so its cards are opened here in one go.
  if (const auto others = seatsOf(0); others.size() == 1) {
    co_await m_Avatar->OpenQuick(others[0]);
    co_await seconds(1);
    clearBigCards(m_Avatar->compared(), 5);
  }
}

Routine ChinesePoker_StatePlay::ShowResult(int row) {
  // The front row has three cards, the other two have five.
  clearBigCards(seatsOf(0), row == Front ? 3 : 5);
  co_await m_Avatar->OpenPoker(row);
  co_await seconds(1);
}

// What shots and home runs have made of each row, and the sum.
Routine ChinesePoker_StatePlay::ShowPoint() {
  tween::fade(GlobalResource->m_TabelDark, 0, 0.1f);
  co_await seconds(1);
  for (const auto& seat : m_Avatar->m_PlayerSeat) seat->m_TablePoker->depth = 1;
  constexpr Color kYellow{1, 0.92f, 0.016f, 1}, kGreen{0, 1, 0, 1}, kWhite{1, 1, 1, 1};
  const ChinesePoker_PlayerWinInfo& info = own();
  const bool isHomeRun = info.m_cHomeRun == 1, hasShot = std::ranges::count(info.m_vecAllWinSeat, 1) > 0;
  for (size_t row = 0; row < kRows; ++row) {
    const int32_t points = info.m_vecHandsWinFinal[row];
    // A row whose points were not changed by shots or home runs gets no new label and no pause.
    if (points == info.m_vecHandsWin[row]) continue;
    const Ref<Label>& label = GlobalResource->m_RowPoint[row];
    label->text = signedNumber(points);
    label->color = isHomeRun ? kYellow : hasShot ? kGreen : kWhite;
    // The label starts at four times its size and shrinks to normal, for a home run, a shot or
    // more than 4 points. A row of 3 points without either is not enlarged.
    if (isHomeRun || hasShot || points > 4) label->object().setScale({4, 4, 1});
    tween::scale(label->object(), {1, 1, 1}, 0.3f);
    co_await seconds(0.4);
  }
  const int32_t real = info.m_iRealTotalWinPoint, antes = data().m_ThemeSetting->m_iAntes;
  // A loss is put in brackets: antes of 10 and -6 points give "10*(-6)=-60". The product is taken
  // in 64 bits, as two 32-bit factors can exceed 32 bits.
  GlobalResource->m_TotalPoint->text =
      text::format(real < 0 ? "{0}*({1})={2}" : "{0}*{1}={2}", {antes, real, int64_t(antes) * real});
  tween::fade(GlobalResource->m_TotalPoint, 1, 0.3f);
  // The two totals differ when a limit has been applied: 30 points counted as 20 are shown as
  // "30(20)".
  if (info.m_iTotalWinPoint != real) {
    GlobalResource->limitCount->text = text::format("{0}({1})", {real, info.m_iTotalWinPoint});
    tween::fade(GlobalResource->m_LimitPoint, 1, 0.3f);
    co_await seconds(0.4);
  }
  co_await seconds(0.4);
}
