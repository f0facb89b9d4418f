#include "games/table/common/cards/dealer.h"

REGISTER_COMPONENT(table::Dealer)
REGISTER_COMPONENT(table::SpeechBubble)

namespace table {

void Dealer::onCreate() {
  m_figure = object().get<Skeleton>();
  m_figure->key.add({this, [this](Track&, std::string name) { cue(std::move(name)); }});
  m_figure->done.add({this, [this](Track&) {
    if (std::exchange(m_isActing, false) && !m_holds) rest();
  }});
  become(m_figure->bones);
}

void Dealer::act(std::string_view gesture, bool holdsLastPose) {
  m_isActing = true;
  m_holds = holdsLastPose;
  m_figure->play(0, gesture, false);
}

void Dealer::repeat(std::string_view gesture) {
  m_isActing = false;
  m_figure->play(0, gesture, true);
}

void Dealer::rest() { repeat(idle); }

void Dealer::become(Ref<Bones> bones) {
  m_isActing = false;
  m_figure->bones = bones;
  m_figure->visible = bool(bones);
  m_figure->animation = bones ? idle : "";
  m_figure->reload();
}

void SpeechBubble::say(std::string words) {
  const bool goesOn = words.starts_with(' ') && bubble->activeSelf();
  label->text = goesOn ? label->text + words : words;
  cancelInvokes();
  invoke({this, [this] { bubble->setActive(false); }}, stay);
  if (goesOn) return;
  bubble->setActive(true);
  tween::killOn(bubble);
  bubble->setScale({0.5f, 0.5f, 1});
  tween::scale(bubble, {1, 1, 1}, 0.2f).ease(Ease::OutBack);
}

}  // namespace table
