/*
 * Shows the cards for the free games' modes, waits for a choice and clears them away behind a
 * flying dragon. m_SelectID ties it together: Clear sets it to WaitSelect, ShowBtnList opens the
 * choice with None, and OnBtnSelect stores the mode that ends the wait.
 */
#include "games/slots/voskarn/free_select_btn_mgr.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(Vkrn_FreeSelectBtnMgr)

Routine Vkrn_FreeSelectBtnMgr::ShowBtnList() {
  constexpr float DEF_APPEAR_START_Y = -450, kMusicLead = 1.5f, kStagger = 0.1f;
  Clear();
  m_goFreeSelectCntr->setActive(true);
  m_imgSelectBg->alpha = 0;
  for (const Ref<Object>& card : m_arrSelectBtnInfo) {
    card->setPos({card->pos().x, DEF_APPEAR_START_Y});
    card->get<Panel>()->alpha = 1;
    card->setActive(false);
    // An earlier choice left cards grey and FadeOut left them transparent, so tint and alpha are
    // put back before they appear.
    for (const Ref<Widget>& part : card->find("Card")->below<Widget>()) part->tint = {};
  }
  co_await tween::fade(m_imgSelectBg, 1, 0.5f);

  SndMgr->Play("SE_SELECT_APPEAR");
  SndMgr->DelayPlay("BGM_FREE_SELECT", SndMgr->lengthOf("SE_SELECT_APPEAR") - kMusicLead, true);
  for (const Ref<Object>& card : m_arrSelectBtnInfo) {
    card->setActive(true);
    card->get<Animator>()->play("Appear");
    tween::move(card, {card->pos().x, 0}, 0.5f);
    co_await seconds(kStagger);
  }
  // The last card started one stagger ago, so that much of its animation is over. Of 0.6 s, 0.5 s
  // remain.
  co_await seconds(m_arrSelectBtnInfo.back()->get<Animator>()->lengthOf("Appear") - kStagger);
  // Taps count from here on, when the cards have arrived.
  m_SelectID = Vkrn_Protocol::None;
  co_await until({this, [this] { return m_SelectID >= 0; }});
}

void Vkrn_FreeSelectBtnMgr::OnBtnSelect(int32_t mode) {
  constexpr float kGrey = 0.4f;
  // Turns away taps before the cards are ready, and a second tap after the first choice.
  if (m_SelectID != Vkrn_Protocol::None) return;
  m_SelectID = mode;
  for (int32_t i = 0; const Ref<Object>& card : m_arrSelectBtnInfo) {
    // A mode is the card's place in the list from zero, so the order of the cards matters.
    const bool isChosen = i++ == mode;
    card->get<Animator>()->play(isChosen ? "Chosen" : "Still");
    if (isChosen) continue;
    // The parts are looked up once and kept by the tween, not searched for at each step.
    tween::value(card, 1, kGrey, 0.6f, [parts = card->find("Card")->below<Widget>()](float light) {
      for (const Ref<Widget>& part : parts) part->tint = {light, light, light, 1};
    });
  }
}

Routine Vkrn_FreeSelectBtnMgr::FadeOut() {
  constexpr float kFadeDelay = 1.2f;
  m_aniTurnDragon->setActive(true);
  const Ref<Animator> flight = m_aniTurnDragon->get<Animator>();
  flight->play("Pass");
  tween::fade(m_imgSelectBg, 0, 1).delay(kFadeDelay);
  for (const Ref<Object>& card : m_arrSelectBtnInfo) tween::fade(card->get<Panel>(), 0, 0.5f).delay(kFadeDelay);
  // The dragon's flight sets the length. Clear then ends any fade that is still running and hides
  // the cards.
  co_await seconds(flight->lengthOf("Pass"));
  Clear();
}

void Vkrn_FreeSelectBtnMgr::Clear() {
  m_SelectID = Vkrn_Protocol::WaitSelect;
  tween::killOn(m_imgSelectBg);
  // Moves and greying run on the card but the fade on its panel, so both must be stopped or an old
  // tween could disturb the next show.
  for (const Ref<Object>& card : m_arrSelectBtnInfo) tween::killOn(card), tween::killOn(card->get<Panel>());
  m_aniTurnDragon->setActive(false);
  m_goFreeSelectCntr->setActive(false);
}
