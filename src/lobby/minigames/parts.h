#pragma once

#include <functional>

#include "engine/core/json.h"
#include "engine/engine.h"
#include "engine/motion/players.h"
#include "engine/sound/sound.h"

// A window's own words, by key: as they are, or by the key that they have in the table of all languages.
class MultiLang : public Component {
 public:
  std::string GetMultLangTxt(const std::string& Key);  // "", and an error in the log, for a key that it lacks
  std::string m_LangTxt;                               // a JSON object
  FIELDS(m_LangTxt)

 private:
  Json m_jsonData;
};

// Gives the label beside it a text of its window's table.
class MultiLang_SetText : public Component {
 public:
  std::string m_TextKey;
  FIELDS(m_TextKey)

 protected:
  void onStart() override;
};

// Dims the panel beside it, so that the game below shows through a window that is being moved.
class UIFadeOut : public Component {
 public:
  void FadeOutUI();
  void StopFadeOutUI();
  METHODS(FadeOutUI, StopFadeOutUI)
};

// Moves its object with one finger, as long as the object's middle stays within a screen's size around its parent.
class MG_EventTriggerDrag : public Touch {
 protected:
  void onDragBegin(const Pointer&) override;
  void onDrag(const Pointer&) override;
  bool caresForDrag(Vec2) const override { return true; }
  virtual void moveTo(Vec3 place);

 private:
  Vec2 m_grip;
};

// The same, up to where the object's edge meets that of its parent.
class MiniGameDragEvent : public MG_EventTriggerDrag {
  void moveTo(Vec3 place) override;
};

namespace MiniGame {

// A window's clips, by name. They have a source of their own: volume and channels of the game below stay as they are.
class Sounds : public SoundSource {
 public:
  struct Clip {
    std::string name;
    Ref<Sound> sound;
    FIELDS(name, sound)
  };
  void playByName(const std::string& name);
  void hold(const std::string& name);  // again and again, until stop()

  std::vector<Clip> m_clips;
  bool isStop = false;  // the window is closed
  FIELDS_ON(SoundSource, m_clips, isStop)
  METHODS(playByName)

 private:
  Ref<Sound> clip(const std::string& name);
};

// While it is shown, its five children burst in turn.
class Fireworks : public Component {
 public:
  Ref<Sounds> m_Sounds;
  std::string m_clip;
  FIELDS(m_Sounds, m_clip)

 protected:
  void onEnable() override { start(_FireWork()); }

 private:
  Routine _FireWork();
};

// Stands for a running reel: its images roll downwards, and the one that leaves comes back at the top as another
// picture.
class FakeSpin : public Component {
 public:
  std::vector<Ref<Picture>> m_pictures;
  float m_turnsPerSecond = 9;
  float m_pitch = 0;
  FIELDS(m_pictures, m_turnsPerSecond, m_pitch)

 protected:
  void onUpdate() override;
};

// A screen hears of the event as long as it lives, but only while it is shown.
template <class Screen, class Handler>
void whileShown(Screen& screen, Event<>& event, Handler handler) {
  event.add({&screen, [&screen, handler] {
    if (screen.object().active()) std::invoke(handler, screen);
  }});
}

inline Label& labelAt(const Object& root, std::string_view path) { return *root.find(path)->get<Label>(); }

}  // namespace MiniGame
