/*
 * Shows and hides the boards of the free games by fading panels, playing animators and shading the
 * scene behind them through Look. What stands on the boards is read from GameData when they open:
 * the field of the current bet and the slot now running. ShowEnterFreeUI and showRespin end before
 * their picture has come to rest, because each starts a further routine that runs on while the
 * caller continues.
 */
#include "games/slots/gondrel2/free_ui_ctrl.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Gondrel2_FreeUICtrl)

using gondrel2::AnimalID;

constexpr float kWaterHoleShade = 0.5f;

void Gondrel2_FreeUICtrl::reset() {
  stopAll();
  Look->reset();
  showWin(0);
  m_antrEnterGreeGameUI->object().setActive(false);
  for (const Ref<Animator>& board : m_arrAntrAnimalDeclare) board->object().setActive(false);
  // A fade still under way would write over the 0, so it is ended before the alpha is set.
  for (const Ref<Panel>& panel : {m_cnvsgrpFreeRecover, m_cnvsgrpAnimalRespin}) {
    tween::killOn(panel);
    panel->alpha = 0;
  }
}

void Gondrel2_FreeUICtrl::showField(const std::vector<Ref<Image>>& pictures) const {
  const gondrel2::Field field = GameData->field();
  for (size_t slot = 0; slot < pictures.size(); ++slot) {
    pictures[slot]->picture = GameData->Round->WheelMgr->picture(field.at(slot));
    // A slot without an animal still gets a picture in the line above, so it has to be switched
    // off here.
    pictures[slot]->setEnabled(gondrel2::isAnimal(field[slot]));
  }
}

Routine Gondrel2_FreeUICtrl::ShowEnterFreeUI() {
  Object& board = m_antrEnterGreeGameUI->object();
  showField(m_arrAnimal);
  GameData->sound(Gondrel2_GameData::Enter);
  // ResetEnterFreeUI leaves the board shrunk to 0 and reset() does not restore it, so a second
  // entry would show nothing without this.
  board.setScale({1, 1, 1});
  board.setActive(true);
  m_antrEnterGreeGameUI->play("EnterFreeGameUI");
  Look->dim(kWaterHoleShade);
  co_await seconds(2.5);
  start(moonRises());
}

Routine Gondrel2_FreeUICtrl::moonRises() {
  Look->fade(1, 1);
  co_await seconds(1);
  Look->show(true);
  tween::fade(Look->m_imgBlackMask, kWaterHoleShade, 3).ease(Ease::OutCirc);
}

Routine Gondrel2_FreeUICtrl::ResetEnterFreeUI() {
  const Ref<Object> board = m_antrEnterGreeGameUI->object();
  GameData->sound(Gondrel2_GameData::Leave);
  co_await Sequence().then(tween::scale(board, {1.2f, 1.2f, 1}, 0.5f)).then(tween::scale(board, {0, 0, 1}, 0.5f));
  board->setActive(false);
  Look->dim(0);
}

void Gondrel2_FreeUICtrl::OpenRecoverFreePromt() {
  constexpr Color kFinished{0.45f, 0.45f, 0.45f, 1};
  Look->show(true);
  Look->dim(kWaterHoleShade);
  tween::fade(m_cnvsgrpFreeRecover, 1, 1);
  showField(m_arrAnimRecover);
  for (int slot = 0; const Ref<Image>& picture : m_arrAnimRecover) {
    // With m_iNowRunAnim at 1, slot 0 is greyed as played, slot 1 gets the "Now" mark and the
    // later ones keep the default colour. The slot is counted up at the end of the next line, so
    // both lines speak of the same one.
    picture->color = slot < GameData->m_iNowRunAnim ? kFinished : Color{};
    picture->object().find("Now")->setActive(slot++ == GameData->m_iNowRunAnim);
  }
}

Routine Gondrel2_FreeUICtrl::CloseRecoverFreePromt() {
  tween::killOn(m_cnvsgrpFreeRecover);
  co_await tween::fade(m_cnvsgrpFreeRecover, 0, 1);
}

Routine Gondrel2_FreeUICtrl::OpenAnimalDeclare(AnimalID animal, bool isQuiet) {
  // The lion is 1 and takes index 0, the crane is 5 and takes index 4. Init would wrap round to a
  // huge index, and at() then throws before a board is switched on.
  const size_t index = size_t(animal) - 1;
  const Ref<Animator> board = m_arrAntrAnimalDeclare.at(index);
  board->object().setActive(true);
  board->play("FreeGameDeclare_Enter");
  m_arrAnimalAnim.at(index)->setEnabled(!isQuiet);
  if (!isQuiet) GameData->voice(animal);
  Look->dim(kWaterHoleShade);
  co_await seconds(2);
  board->play("FreeGameDeclare_Leave");
  co_await seconds(0.5);
  board->object().setActive(false);
  Look->fade(0, 1);
}

Routine Gondrel2_FreeUICtrl::showRespin(AnimalID animal) {
  m_arrLionCrane.at(0)->setActive(animal == AnimalID::Lion);
  m_arrLionCrane.at(1)->setActive(animal == AnimalID::Crane);
  Look->dim(0);
  Look->fade(kWaterHoleShade, 0.25f);
  tween::fade(m_cnvsgrpAnimalRespin, 1, 1);
  co_await seconds(1);
  start(hideRespin());
}

Routine Gondrel2_FreeUICtrl::hideRespin() {
  Look->fade(0, 1);
  co_await seconds(0.5);
  Look->fade(0, 0.25f);
  tween::fade(m_cnvsgrpAnimalRespin, 0, 1);
}

void Gondrel2_FreeUICtrl::showWin(int32_t win) {
  m_txtAddMoney->text = "+" + text::number(inCents(win));
  m_txtAddMoney->object().setActive(win > 0);
}
