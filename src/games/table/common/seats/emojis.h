#pragma once

#include "engine/engine.h"

namespace table {

// What a player sends to the others: it springs up over the seat, on the Image beside it, and goes.
class Emoji : public Component {
 public:
  std::vector<Ref<Picture>> pictures;

  void show(int32_t emoji, Ref<Picture> turnsInto = {});  // an unknown one is nothing
  FIELDS(pictures)

 private:
  Routine play(Ref<Picture> first, Ref<Picture> then);
  Run m_run;
};

// Lets the player send one, and then none for a while. It sits on an object that stays when the window with the emojis
// closes.
class EmojiMenu : public Component {
 public:
  Ref<Object> m_disableMsgTipPanel;  // lies over the emojis, and takes their touches
  Ref<Label> m_disableMsg;
  float m_ChatCD = 3;
  Event<int> sent;
  Event<bool> paused;  // true right after `sent`

  void SendEmoji(int emoji);
  bool isPausing() const { return m_isPausing; }
  FIELDS(m_disableMsgTipPanel, m_disableMsg, m_ChatCD, sent, paused)
  METHODS(SendEmoji)

 private:
  Routine StartChatCD();
  void pause(bool);
  bool m_isPausing = false;
  Run m_coolDown;
};

}  // namespace table
