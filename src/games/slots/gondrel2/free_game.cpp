/*
 * Leads the free games spin by spin: it takes the next animal from the server's data, moves the
 * mark along the collected field, and lets the animal's show run before the reels may stop.
 * m_ucAnimNowRun keeps its animal over a respin, and m_iNowAnimalPos is the marked slot; turnIn
 * and showRecovered set up the latter for the first spin.
 */
#include "games/slots/gondrel2/free_game.h"

REGISTER_COMPONENT(Gondrel2_FreeGame)

using gondrel2::AnimalID;

void Gondrel2_FreeGame::reset() {
  FreeUICtrl->reset();
  FreeAnimalSpecialMgr->reset();
}

Routine Gondrel2_FreeGame::turnIn() {
  // So that the first nextSlot() opens slot 0 and finds none to darken.
  m_iNowAnimalPos = -1;
  m_bisRecover = false;
  const std::string fault = gondrel2::fieldFault(GameData->m_vec_stCollectedField, data().m_iBet);
  if (!fault.empty()) co_await GameData->giveUp("13, " + fault);
  sounds().Play("SE_FREEGAME_ALARM");
  co_await seconds(2.5);
  sounds().PlayBGM("BGM_FREE_ENTER_LOOP");
  co_await FreeUICtrl->ShowEnterFreeUI();
}

// The reels show the last spin, with what its animal had done to them.
void Gondrel2_FreeGame::showRecovered() {
  const int running = GameData->m_iNowRunAnim;
  // With two turns done, a pending respin still belongs to slot 2; otherwise slot 1 acted last,
  // and with none done there was no animal.
  const int last = GameData->m_ucNextFeatureAnimal == AnimalID::Respin ? running : running - 1;
  m_ucAnimNowRun = last < 0 ? AnimalID::Init : gondrel2::animalOf(GameData->field().at(size_t(last)));
  // One behind, as the first beforeSpin moves on even for a respin.
  m_iNowAnimalPos = running - 1;
  m_bisRecover = true;
  FreeAnimalSpecialMgr->SetRecoverAnimal(m_ucAnimNowRun);
  for (int slot = 0; slot < running; ++slot) AnimalCollectMgr->CollectedFieldSetDark(slot);
  FreeUICtrl->OpenRecoverFreePromt();
}

void Gondrel2_FreeGame::takeFreeStrips() {
  reels().SetReelChain(wins().GameData->m_ReelInfo.m_vec_stFreeReel);
  sounds().StopSoundByOrder(Round->rules.autoStopChannel);
  sounds().FadeOut(0.5f);
}

void Gondrel2_FreeGame::onStartClick(bool isRecovered) {
  // A recovered game takes them in enterAgain, once the prompt is closed.
  if (!isRecovered) takeFreeStrips();
}

Routine Gondrel2_FreeGame::enter() { return FreeUICtrl->ResetEnterFreeUI(); }

Routine Gondrel2_FreeGame::enterAgain() {
  co_await FreeUICtrl->CloseRecoverFreePromt();
  takeFreeStrips();
  co_await seconds(1);
}

Routine Gondrel2_FreeGame::beforeSpin() {
  const AnimalID animal = GameData->m_ucNextFeatureAnimal;
  if (!gondrel2::mayLead(animal)) co_await GameData->giveUp("11, " + text::number(int(animal)));
  const bool isRespin = animal == AnimalID::Respin, isRecovered = std::exchange(m_bisRecover, false);
  sounds().StopSound();
  FreeAnimalSpecialMgr->Clear(!isRespin);
  co_await seconds(1);
  if (!isRespin) m_ucAnimNowRun = animal;
  if (!isRespin || isRecovered) nextSlot();
  co_await (isRespin ? FreeUICtrl->showRespin(m_ucAnimNowRun) : FreeUICtrl->OpenAnimalDeclare(animal, isRecovered));
  co_await seconds(0.5);
}

void Gondrel2_FreeGame::nextSlot() {
  // Free spins beyond the last slot keep its mark.
  if (m_iNowAnimalPos == Gondrel2_Protocol::kFieldSlots - 1) return;
  if (m_iNowAnimalPos >= 0) {
    AnimalCollectMgr->CollectedFieldSetDark(m_iNowAnimalPos);
    AnimalCollectMgr->CollectedFieldFxOpen(false, m_iNowAnimalPos);
  }
  AnimalCollectMgr->CollectedFieldFxOpen(true, ++m_iNowAnimalPos);
}

void Gondrel2_FreeGame::onSpin() {
  FreeAnimalSpecialMgr->onSpin(m_ucAnimNowRun);
  SlotFreeGame::onSpin();
  SlotFreeGame::onSpin();  // a second time: louder than in the main game
}

Routine Gondrel2_FreeGame::stopReels() {
  co_await FreeAnimalSpecialMgr->beforeStop(m_ucAnimNowRun);
  reels().Stop(data().m_vecReelMatrix);
}

Routine Gondrel2_FreeGame::showWin() {
  // The standing cells would cover the wins on the reels beneath.
  FreeAnimalSpecialMgr->SetKeep(false);
  FreeUICtrl->showWin(data().m_iFreeWin);
  co_await SlotFreeGame::showWin();
  FreeUICtrl->showWin(0);
  FreeAnimalSpecialMgr->SetKeep(true);
}

// The last free spin stays on the reels.
Routine Gondrel2_FreeGame::turnOut() {
  co_await seconds(2);
  Round->Bars->bottom().SetWinMoneyNow(0);
  sounds().StopMusic();
  FreeUICtrl->Look->changeInTheDark(false);
  co_await seconds(1.5);
  // Copied before backToMain, so that the main game can take over this face, with the lions that
  // were written into it.
  data().m_vecCopyForMainFace = data().m_vecReelMatrix;
  backToMain();
  sounds().StopSound();
  AnimalCollectMgr->CollectedFieldFxClear();
  // Animals in the small slots stay for the next free games.
  AnimalCollectMgr->ClearBigAnimal();
  FreeAnimalSpecialMgr->Clear(true);
  sounds().PlayBGM("BGM_MAIN");
  co_await seconds(2);
}
