/*
 * Runs what is seen and heard in a round: the bet at the join, the calls of the reels, the win
 * show and the egg game. showSpinResult starts a voice with the music muted and leaves
 * m_soundRestoreCall to bring the music back when the clip ends. showYouWin and beforeBowl stop
 * that call before the music is muted again, or it would raise the volume in the middle of their
 * show. Sounds are kept apart by channel, so that one can be cut without the others.
 */
#include "games/slots/mirrowen/main_game.h"

#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Mrwn_MainGame)

namespace {

constexpr const char* kKingHowWin[] = {"King", "How", "Win"};

const char* voiceOf(int32_t timesBet) {
  static constexpr std::pair<int32_t, const char*> voices[] = {
      {50, "SuperWin"}, {30, "SMegaWin"}, {20, "MegaWin"}, {10, "BigWin"}, {8, "YouWin"}, {6, "YouWin8"},
      {5, "YouWin6"},   {4, "YouWin5"},   {3, "YouWin4"},  {2, "YouWin3"}, {1, "YouWin2"}};
  // The table falls from 50 to 1, so the first entry not above the rate is the highest one
  // reached: 9 times the bet gives YouWin from the 8 row, and less than 1 gives Win1to3.
  const auto found = std::ranges::find_if(voices, [timesBet](const auto& voice) { return timesBet >= voice.first; });
  return found == std::end(voices) ? "Win1to3" : found->second;
}

}  // namespace

Mrwn_MainGame::Mrwn_MainGame() {
  rules.goldAtFirst = 2;
  rules.lastLevel = INT32_MAX;
  rules.turboWait = rules.freeSpinGap = 0.1f;
  m_fTitleTime = 1;
}

void Mrwn_MainGame::onStart() {
  EggBowlRound::onStart();
  m_TopBar->SetSettingBtnClickedCB({m_Info.get(), &InfoPages::HideInfo});
  m_Info->closed.add({this, [this] { m_AudioMgr->PlayOnce("InfoClose", 1); }});
  m_Result->wildStopped.add({this, [this](int32_t) { m_AudioMgr->Play("wild_coin3_Fly"); }});
  m_Result->chains.add({this, &Mrwn_MainGame::onChain});
  m_WildObjMgr->firstLanded.add({this, [this] {
    m_AudioMgr->playOn(2, "wild_coin02_Bon");
    m_Pot->JpBowlBon();
  }});
}

// The bet

void Mrwn_MainGame::setUpBets() {
  constexpr int32_t kModeOfTheHighestBase = 12;
  const std::vector<int32_t>& bases = room().m_vecBaseBetRange;
  // The index is read before SetBaseForce changes it, as m_bBaseRose compares the two. The list of
  // bases must not be empty; with one or two entries the last is taken instead of the third.
  const int32_t before = m_SlotBarCover->GetNowBaseIndex();
  m_SlotBarCover->SetBaseForce(room().m_iJPMode == kModeOfTheHighestBase || bases.size() < 3 ? bases.back() : bases[2]);
  m_bBaseRose = before < m_SlotBarCover->GetNowBaseIndex();
  restoreLineBet();
}

void Mrwn_MainGame::restoreLineBet() {
  const bowl::Recovery& saved = m_Client->recovery;
  // A saved line bet of 0 means there is none to restore. A saved bet that the credit no longer
  // covers gives way to the room's first line bet.
  const bool isKept = saved.m_iCurLineBet != 0 && inCredits(m_Client->money()) >= saved.m_iCurTotalBet;
  m_SlotBar->SetBetForce(isKept ? saved.m_iCurLineBet : room().m_vecLineBetRange.front());
}

void Mrwn_MainGame::setUp() {
  EggBowlRound::setUp();
  for (size_t i = 0; i < m_vecOddsText_Scatter.size() && room().odds.size() > egg_bowl::Scatter; ++i)
    m_vecOddsText_Scatter[i]->text = text::format(LocalizationSystem::GetLocalizedValue("id_mirrowen_total_bet"),
                                                  {room().odds[egg_bowl::Scatter][i]});
  for (size_t i = 0; i < m_vecBaseText_Jp.size() && i < room().m_vecBaseBetRange.size(); ++i)
    m_vecBaseText_Jp[i]->text = text::number(room().m_vecBaseBetRange[i]);
  glod_x8->setActive(false);
  ReelBackground->picture = m_arryReelBck[0];
  m_FreeFinalPannel->Close();
}

const char* Mrwn_MainGame::GetGoldenSymbolSound() const {
  // Level 0 gives JP_open_2, 1 gives JP_open_3, and 2 or more stay at JP_open_4.
  return std::array{"JP_open_2", "JP_open_3", "JP_open_4"}[size_t(std::min(m_SlotBarCover->level(), 2))];
}

// The credit may have brought the bet down.
void Mrwn_MainGame::onRest() {
  m_AudioMgr->StopSoundByOrder(kCoinChannel);
  m_AudioMgr->StopSoundByOrder(4);
  // While the restore call runs it will bring the music back itself, so the voice may finish its
  // clip into the rest.
  if (!m_soundRestoreCall.running()) endVoice();
  if (m_SlotBarCover->level() >= m_SlotBarCover->levelBefore()) return;
  applyLevel(false);
  m_AudioMgr->PlayOnce("JP_06_close", 1);
  if (m_SlotBarCover->levelBefore() == m_SlotBarCover->topLevel()) m_AudioMgr->playOn(4, GetGoldenSymbolSound());
}

void Mrwn_MainGame::onLevelChanged() {
  const int32_t top = m_SlotBarCover->topLevel();
  const bool isAtTop = m_SlotBarCover->level() == top;
  m_AudioMgr->PlayOnce(GetGoldenSymbolSound(), 1);
  // After a join that raised the base, only being at the top level is heard; otherwise only
  // leaving it is.
  if (m_bBaseRose ? isAtTop : !isAtTop && m_SlotBarCover->levelBefore() == top)
    m_AudioMgr->playOn(4, m_bBaseRose ? "JP_GoldG_on" : "JP_GoldG_off", 1);
  m_ActiveMgr->ShowActRoot(true);
}

void Mrwn_MainGame::playInfoSound() {
  if (m_Info->isShown()) m_AudioMgr->PlayOnce("InfoBtn", 1);
}

// A spin

void Mrwn_MainGame::onSpin() {
  EggBowlRound::onSpin();
  endVoice();
}

void Mrwn_MainGame::onChain(size_t cell, BowlShowResult::Mark mark) {
  // Cells are numbered reel by reel, so the division gives the reel. Scatters on the first three
  // reels say King, How and Win in turn, while another mark on the first reel gets only the plain
  // stop sound.
  const size_t reel = cell / BowlShowResult::kRows;
  const bool isScatter = mark == BowlShowResult::Scatter;
  if (reel < 3 && (isScatter || reel > 0))
    m_AudioMgr->Play(kKingHowWin[reel]);
  else if (isScatter && reel == 4)
    m_AudioMgr->playOn(5, "scatter_stop", 1);
  else
    m_AudioMgr->Play("scatter_stop", 1);
}

void Mrwn_MainGame::onHurry() {
  if (play().next == Next::FreeGame) start(QuickReelKingHowWin());
}

Routine Mrwn_MainGame::QuickReelKingHowWin() {
  for (const char* word : kKingHowWin) {
    co_await seconds(0.5);
    m_AudioMgr->Play(word);
  }
}

// The music is silent meanwhile.
Ref<Sound> Mrwn_MainGame::playVoice() {
  // The clip is returned because its length tells showSpinResult when the music may come back.
  const Ref<Sound> clip = m_AudioMgr->sound(voiceOf(rate()));
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->playOn(kVoiceChannel, clip, 1);
  say(rate() >= 20 ? SlidingMsgMgr::BIG_WIN : SlidingMsgMgr::YOU_WIN);
  return clip;
}

void Mrwn_MainGame::endVoice() {
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  m_AudioMgr->SetMusicVolume(1);
}

Routine Mrwn_MainGame::restoreMusicIn(float secs) {
  co_await seconds(secs);
  m_AudioMgr->SetMusicVolume(1);
}

Routine Mrwn_MainGame::announceChainIn(float secs) {
  co_await seconds(secs);
  m_ShowResult->ShowFreeScatterWild();
}

Routine Mrwn_MainGame::showSpinResult() {
  const bool isTurbo = m_SlotBar->isTurboMode(), winsFree = play().next == Next::FreeGame;
  // A timer left from the last spin would raise the music over this spin's voice.
  m_soundRestoreCall.stop();
  if (win() > 0) {
    showWins();
    m_soundRestoreCall = start(restoreMusicIn(playVoice()->length));
  }
  m_SlotBar->SetWinMoneyNow(win());
  showCredit();
  // The announcement runs beside the coin shower, which a skip can end before the 0.4 or 0.6
  // seconds are over; it is then stopped so that it can't come late. Without a shower, the 3
  // seconds below leave it time.
  Run announcement = winsFree ? start(announceChainIn(isTurbo || win() == 0 ? 0.4f : 0.6f)) : Run();
  if (rate() >= YouWin) {
    co_await coinShower();
    announcement.stop();
  } else {
    if (winsFree) co_await seconds(3);
    if (win() != 0) co_await seconds(isTurbo ? 0.1 : 0.5);
  }
  showButtons(SlotBars::DISABLE);
}

Routine Mrwn_MainGame::coinShower() {
  enter(SHOW_ODDS_COIN);
  m_AudioMgr->playOn(kCoinChannel, "Coin_Loop", 0.25f, true);
  glod_x8->setActive(true);
  co_await Bars->waitOrSkip(5);
  m_AudioMgr->StopSoundByOrder(kCoinChannel);
  m_AudioMgr->StopSound(false);
  glod_x8->setActive(false);
  enter(SHOW_RESULT);
}

Routine Mrwn_MainGame::showYouWin() {
  if (rate() >= FiveWin) {
    // The show mutes the music until it ends, so the voice's timer must not raise it.
    m_soundRestoreCall.stop();
    say(SlidingMsgMgr::BIG_WIN);
    co_await ShowWin();
    co_await seconds(0.3);
  } else if (win() == 0) {
    co_await seconds(0.1);
  } else {
    co_await seconds(!isAutoSpin() ? 0.2 : m_SlotBar->isTurboMode() ? 0.1 : 0.8);
  }
}

Routine Mrwn_MainGame::ShowWin() {
  using enum Common_SlotRewardManager::AnimatorCtrl;
  m_AudioMgr->SetMusicVolume(0);
  m_bIsInFree ? Bars->SetBtnState(SlotBars::SKIP) : showButtons(SlotBars::SKIP);
  m_AudioMgr->StopSoundByOrder(kCoinChannel);
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  // The two upper steps are strict: 50 times the bet still gives BigWin_LevelUp, and 25 gives
  // YouWin_LevelUp. Below 10 the show only loops and has no fireworks.
  const auto level = rate() > MegaWin   ? MegaWin_LevelUp
                     : rate() > BigWin  ? BigWin_LevelUp
                     : rate() >= YouWin ? YouWin_LevelUp
                                        : YouWin_Loop;
  m_ShowWin->RewardShowWin(win(), level, true, level != YouWin_Loop, true);
  if (rate() >= YouWin) m_FireWorkMgr->ShowFireWork();
  if (rate() > BigWin)
    for (const Ref<BowlFireCracker>& crackers : m_vecFireCracker) crackers->FC_Play();
  co_await until({m_ShowWin.get(), &Common_SlotRewardManager::IsRewardEnd});
  m_FireWorkMgr->HideAllFireWork();
  for (const Ref<BowlFireCracker>& crackers : m_vecFireCracker) crackers->object().setActive(false);
  for (const int32_t channel : {kCoinChannel, 4, 5}) m_AudioMgr->StopSoundByOrder(channel);
  m_AudioMgr->SetMusicVolume(1);
}

// The egg game

Routine Mrwn_MainGame::beforeBowl() {
  co_await seconds(2);
  // The win's voice may still be timed to bring the music back, which would break the silence kept
  // for the pot.
  m_soundRestoreCall.stop();
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  m_AudioMgr->playOn(5, "JP_bowl_close", 2);
  m_Pot->JpGoldenPotClose();
  co_await seconds(0.3);
  m_AudioMgr->playOn(kWinChannel, "FreeAlarm", 1);
  co_await seconds(3.3);
  m_AudioMgr->playOn(5, "JP_howJp", 1);
}

Routine Mrwn_MainGame::beforeRemainingEggs() {
  co_await seconds(2);
  m_JpEft->CloseEgg(m_Client->pick.m_iThisChickenNum);
}

Routine Mrwn_MainGame::openBowl() {
  static constexpr const char* kPanelSounds[] = {"JP_PannelYou", "JP_PannelBig", "JP_PannelMega", "JP_PannelSuper"};
  m_Pot->OpenBowlCover();
  m_AudioMgr->playOn(3, "JP_award", 0.5f);
  co_await seconds(0.2);
  // A negative type turns into a huge size_t, so std::min brings it down to MINI_NUM just like one
  // that is too high.
  m_AudioMgr->playOn(kWinChannel, kPanelSounds[std::min<size_t>(size_t(m_Client->pick.m_iJpWinType), MINI_NUM)], 0.5f);
}
