/*
 * Gives texts, images and object groups the look that matches the state of one button. onStart
 * takes the Normal looks from the scene, fills gaps in the others and hooks up the button's
 * events. After that, touches arrive through touched and changes of interactable through onUpdate,
 * and both end in show, which writes the chosen look to every entry.
 */
#include "framework/game/downbar/multi_button_transition.h"

REGISTER_COMPONENT(PX_U_MultiButtonTransition)

void PX_U_MultiButtonTransition::onStart() {
  m_MainButton = object().get<Button>();
  if (m_MainButton) {
    m_MainButton->down.add({this, [this] { touched(Pressed); }});
    for (auto* e : {&m_MainButton->up, &m_MainButton->exit}) e->add({this, [this] { touched(Normal); }});
    m_LastInteractable = m_MainButton->interactable;
  }
  for (auto* list : {&m_GlyphraList, &m_TextList})
    for (TextObj& t : *list) {
      if (!t.Text) continue;
      t.Normal = {t.Text->color, t.Text->material};
      // Only a missing material, and for images a missing picture, is filled in. A color has no
      // empty value here, so it is used as it was set.
      for (ColorSet* look : {&t.Pressed, &t.Disabled})
        if (!look->Material) look->Material = t.Normal.Material;
    }
  for (ImgObj& i : m_ImgList) {
    if (!i.Img) continue;
    i.Normal = {i.Img->picture, i.Img->color, i.Img->material};
    for (ImgColorSet* look : {&i.Pressed, &i.Disabled}) {
      if (!look->Sprite) look->Sprite = i.Normal.Sprite;
      if (!look->Material) look->Material = i.Normal.Material;
    }
  }
  show(m_LastInteractable ? Normal : Disabled);
}

void PX_U_MultiButtonTransition::onUpdate() {
  // Acts on a change only: showing Normal every frame would wipe out the Pressed look that touched
  // has set.
  if (!m_MainButton || m_MainButton->interactable == m_LastInteractable) return;
  m_LastInteractable = m_MainButton->interactable;
  show(m_LastInteractable ? Normal : Disabled);
}

void PX_U_MultiButtonTransition::touched(State state) {
  if (m_MainButton->interactable) show(state);
}

void PX_U_MultiButtonTransition::show(State state) {
  const auto look = [state](const auto& entry) -> const auto& {
    return state == Normal ? entry.Normal : state == Pressed ? entry.Pressed : entry.Disabled;
  };
  for (const auto* list : {&m_GlyphraList, &m_TextList})
    for (const TextObj& t : *list) {
      if (!t.Text) continue;
      t.Text->color = look(t).Color;
      t.Text->material = look(t).Material;
    }
  for (const ImgObj& i : m_ImgList) {
    if (!i.Img) continue;
    i.Img->picture = look(i).Sprite;
    i.Img->color = look(i).Color;
    i.Img->material = look(i).Material;
  }
  for (const GroupObj& group : m_GroupObjList) {
    // All three go off before one goes on, so an object that stands for two states, say Normal and
    // Pressed, still ends up visible.
    for (const Ref<Object>& o : {group.Normal, group.Pressed, group.Disabled})
      if (o) o->setActive(false);
    if (look(group)) look(group)->setActive(true);
  }
}
