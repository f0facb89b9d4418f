/*
 * Runs the main game on top of LineSlotRound. Answers of the server are first stored in GameData
 * and in the round; the routines of the spin then play them out, with the middle cell of the fifth
 * reel deciding what afterWins does. The collected fields exist twice: m_vec_stCollectedField
 * changes as soon as a spin is answered, while the copy ending in _Keep follows once the animals
 * have been shown flying in. Where the answers contradict each other the player is sent out, and
 * the routine waits for good.
 */
#include "games/slots/gondrel2/main_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "games/slots/gondrel2/rules/local_server.h"

REGISTER_COMPONENT(Gondrel2_MainGame)

constexpr int kCollectingReel = slot::kReels - 1;

// The wild counts too, since it brings three animals.
static bool isCollected(uint8_t symbol) { return gondrel2::isAnimal(symbol) || symbol == Gondrel2_Protocol::Wild; }

Gondrel2_MainGame::Gondrel2_MainGame() {
  rules.stopWait = 0.8f;
  rules.autoStopChannel = 6;
  refusals.others = [](int32_t) { return plexaslib::GameErrorCode::GetMsg(0); };  // the number follows
  m_bCountsFromJoin = true;
}

// --- the server

void Gondrel2_MainGame::connect() {
  using namespace line_slots;
  onJoin<Gondrel2_GameSettings, Gondrel2_RecoverData>({this, &Gondrel2_MainGame::takeJoin});
  onMainSpin<Gondrel2_MainSpinAck>({this, &Gondrel2_MainGame::takeMainSpin});
  open(Gondrel2_Protocol::kGameID, Gondrel2_Protocol::kGameName, std::make_unique<Gondrel2_LocalServer>());
  onAnswer<Gondrel2_FreeSpinAck>(FREE_GAME_SPIN, {this, &Gondrel2_MainGame::takeAnimalSpin});
  for (const Command type : {FREE_GAME_START, FREE_GAME_SETTLE})
    onAnswer<uint8_t, int32_t>(type, {this, &Gondrel2_MainGame::takeNextAnimal});
}

void Gondrel2_MainGame::takeJoin(const Gondrel2_GameSettings& settings, const Gondrel2_RecoverData& recovery) {
  takeGame(oddsOf(settings.m_vec_stMainSymbolOdds), recovery);
  Gondrel2_GameData& data = *GameData;
  data.m_ucNextFeatureAnimal = gondrel2::AnimalID(recovery.m_ucNextFeatureAnimal);
  data.m_vecWildAnimalReel = recovery.m_vec_ucWildAnimalReel;
  // At the join there is nothing left to play out, so both copies start equal.
  data.m_vec_stCollectedField_Keep = data.m_vec_stCollectedField = recovery.m_vec_stCollectedField;
  data.m_vecHoldOnMatrix = recovery.m_vec_ucHoldOnMatrix;
  data.m_iNowRunAnim = gondrel2::runningSlot(recovery.m_vec_ucFeatureAlreadyFinish);
}

void Gondrel2_MainGame::takeMainSpin(const Gondrel2_MainSpinAck& ack) {
  // The matrix comes row by row while kCollectingEntry counts reel by reel, so faceOf has to
  // reorder it first. The check stands before the first assignment: an answer that fails it leaves
  // GameData as it was.
  const bool isWild = faceOf(ack.m_vecReelMatrix)[Gondrel2_Protocol::kCollectingEntry] == Gondrel2_Protocol::Wild;
  if (isWild && !gondrel2::isWildReel(ack.m_vec_ucWildAnimalReel)) throw Error("the wild brings no three animals");
  GameData->m_ucAnimalSymbol = ack.m_ucAnimalSymbol;
  GameData->m_vecWildAnimalReel = ack.m_vec_ucWildAnimalReel;
  GameData->m_vec_stCollectedField = ack.m_vec_ucCollectedField;
  takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, linesOf(ack.m_vecLineInfo));
}

void Gondrel2_MainGame::takeAnimalSpin(const Gondrel2_FreeSpinAck& ack) {
  GameData->m_vecHoldOnMatrix = ack.m_vec_ucHoldOnMatrix;
  takeFreeCounts(0, 0, ack.m_iFreeWin);
  takeResult(ack.m_iTotalWin, ack.m_vecReelMatrix, linesOf(ack.m_vecLineInfo), true);
}

// Serves both the start and the settlement of the free games, as both answer with the animal that
// leads next and the state to go to.
void Gondrel2_MainGame::takeNextAnimal(uint8_t animal, int32_t state) {
  GameData->m_ucNextFeatureAnimal = gondrel2::AnimalID(animal);
  takeState(state);
}

// --- joining

void Gondrel2_MainGame::setUp() {
  LineSlotRound::setUp();
  SndMgr->PlayBGM("BGM_MAIN");
  AnimalCollectMgr->reset();
  FeatureFrameCtrl->FeatureWildInit();
  _SetFeatureWildRecover();
}

// The fifth reel shows what the last wild had brought.
void Gondrel2_MainGame::_SetFeatureWildRecover() {
  using plexaslib::GameErrorCode;
  slot::Face& face = play.m_vecCopyForMainFace;
  // Taking the animals out leaves the list empty, so they are put on the reel once.
  const std::vector<uint8_t> animals = std::exchange(GameData->m_vecWildAnimalReel, {});
  // Outside the main game the reels may show a free spin, whose fifth reel must stay; the animals
  // are laid on only if the matrix still equals the main face.
  if (animals.empty() || (play.m_iState != line_slots::GAME_STU_MAINGAME && play.m_vecReelMatrix != face)) return;
  if (!gondrel2::isWildReel(animals))
    return Link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_MASTER_KICKED));
  // A face runs reel by reel, so its last three entries are the fifth reel: 6, 7, 8 go to entries
  // 12, 13 and 14.
  std::ranges::copy(animals, face.end() - slot::kRows);
  play.m_vecReelMatrix = face;
  FeatureFrameCtrl->FeatureWildIdleLong();
}

// --- a spin

void Gondrel2_MainGame::_initShow(bool isFree) {
  LineSlotRound::_initShow(isFree);
  FeatureFrameCtrl->FeatureWildFadeInAndOut();
}

void Gondrel2_MainGame::onRest() {
  AnimalCollectMgr->SetAnimalFeatureBetKeep(false);
  // The loop ends at channel 5, so channel 6, which the constructor gives to autoStopChannel, is
  // not stopped here.
  for (int32_t channel = 0; channel <= 5; ++channel) SndMgr->StopSoundByOrder(channel);
}

void Gondrel2_MainGame::onSpin() {
  FreeAnimalSpecialMgr->onSpin(gondrel2::AnimalID::Init);
  SndMgr->PlayBGM("BGM_MAIN");
}

// The frame teases before seven in ten animals, and before one in twenty other symbols.
Routine Gondrel2_MainGame::beforeStop() {
  Random& chance = Random::global();
  if (isCollected(deciding()) ? chance.range(0, 10) < 7 : chance.range(0, 20) == 0)
    FeatureFrameCtrl->FeatureHitAanim(true);
  co_await seconds(0.5);
}

void Gondrel2_MainGame::playWinSound() {
  // A line of five keeps the usual win sound silent. With no lines at all none_of is true, and the
  // base class decides.
  if (std::ranges::none_of(play.m_vecLineInfo, [](const Slot_LineInfo& line) { return line.m_iLineNum > 4; }))
    LineSlotRound::playWinSound();
}

Routine Gondrel2_MainGame::afterWins() {
  // The order matters: the animals are collected on screen first, then the known fields catch up
  // with the server's, and only then is the count compared with the five that the free games need.
  // A giveUp on the way never returns, so nothing after it runs.
  const uint8_t symbol = deciding();
  FeatureFrameCtrl->FeatureHitAanim(false);
  clearShow();
  if (isCollected(symbol)) co_await FeatureHitCtrl->ShowFeatureHitAnim(symbol);
  if (symbol == Gondrel2_Protocol::Wild) {
    co_await featureWild();
    co_await AnimalCollectMgr->CollectAnimal(GameData->m_vecWildAnimalReel);
  } else if (isCollected(symbol)) {
    if (symbol != GameData->m_ucAnimalSymbol)
      co_await GameData->giveUp(text::format("10, s{0}c{1}", {int(GameData->m_ucAnimalSymbol), int(symbol)}));
    co_await AnimalCollectMgr->CollectAnimal(std::vector<uint8_t>(1, symbol));
  }
  GameData->m_vec_stCollectedField_Keep = GameData->m_vec_stCollectedField;
  if (play.m_iState == rules.freeStartState && AnimalCollectMgr->animals() < Gondrel2_Protocol::kFieldSlots)
    co_await GameData->giveUp("12, " + text::number(AnimalCollectMgr->animals()));
}

Routine Gondrel2_MainGame::featureWild() {
  // Animals only, from 6 to 10, so that no plain symbol passes while the reel spins again.
  static const slot::Strip animals{6, 7, 10, 9,  8, 9, 6, 10, 8, 6, 8, 7, 9, 6,
                                   7, 6, 9,  10, 8, 7, 6, 9,  7, 6, 8, 6, 9, 10};
  co_await seconds(0.5);
  // Darkens entries 0 to 11, the first four reels, and leaves the fifth lit.
  for (int entry = 0; entry < kCollectingReel * slot::kRows; ++entry) ResultShowMgr->SetDarkReel(entry, true);
  FeatureFrameCtrl->FeatureWildPlay();
  GameData->sound(Gondrel2_GameData::WildReel);
  WheelMgr->reel(kCollectingReel).SetReelChain(animals);
  co_await seconds(2.5);
  GameData->sound(Gondrel2_GameData::ReelAgain);
  WheelMgr->SpinSingle(kCollectingReel);
  co_await seconds(2.5);
  WheelMgr->StopSingle(kCollectingReel, GameData->m_vecWildAnimalReel);
  co_await seconds(0.5);
  // The reel gets its main strip back, or the next spin would go on showing nothing but animals.
  WheelMgr->reel(kCollectingReel).SetReelChain(SlotGameData->m_ReelInfo.m_vec_stMainReel.at(kCollectingReel).m_vecReel);
  co_await WheelMgr->atRest();
  co_await seconds(1);
}

Routine Gondrel2_MainGame::showYouWin() {
  if (WinMgr->tierOf(rate()) >= 0) co_await seconds(1);
  co_await LineSlotRound::showYouWin();
}

// Who has waited beyond the five begins the next field.
Routine Gondrel2_MainGame::freeGames(bool isRecovered) {
  AnimalCollectMgr->SetAnimalFeatureBetKeep(false);
  co_await LineSlotRound::freeGames(isRecovered);
  co_await AnimalCollectMgr->MoveCollectedField();
  // A copy of exactly seven slots, whatever length the server sent, so the range from the sixth
  // slot on is valid. Of seven animals the last two become the first two of the new field; fieldOf
  // later fills it up to seven again.
  const gondrel2::Field played = GameData->field();
  for (CollectedField& field : GameData->m_vec_stCollectedField)
    if (field.m_iLineBet == play.m_iBet)
      field.m_vec_ucFieldAnimal.assign(played.begin() + Gondrel2_Protocol::kFieldSlots, played.end());
  GameData->m_vec_stCollectedField_Keep = GameData->m_vec_stCollectedField;
}
