#pragma once

#include "engine/engine.h"

namespace QEB_GAME_EX {

// A Touch whose object's life raises the scene's events, too. Alone, a Touch is the unseen area that catches fingers.
class EventTriggerPlus : public Touch {
 public:
  Event<> OnStartEvents, OnEnableEvents, OnDisableEvents;
  FIELDS_ON(Touch, OnStartEvents, OnEnableEvents, OnDisableEvents)

 protected:
  void onStart() override { OnStartEvents(); }
  void onEnable() override { OnEnableEvents(); }
  void onDisable() override { OnDisableEvents(); }
};

// A Button whose look tints more widgets than its own image.
class CVUI_ButtonPlus : public Button {
 public:
  std::vector<Ref<Widget>> m_OtherGraphicAry;
  FIELDS_ON(Button, m_OtherGraphicAry)

 protected:
  void refresh() override;
};

// Beside a Touch: tells once when it has been held for `delay`.
class CVUI_ButtonEvent : public Component {
 public:
  float delay = 0.75f;
  Event<> OnDownLongEvent;
  FIELDS(delay, OnDownLongEvent)

 protected:
  void onCreate() override;
  void onDisable() override { cancelInvokes(); }
};

// Tells of each step of a drag that goes down by more than the limit.
class CVUI_SliceInputHandler : public Touch {
 public:
  void SetSliceLimit(float pixels) { m_fSliceLimit = pixels; }
  void ForceTriggerSlice() { OnSliceTrigger(); }

  float m_fSliceLimit = 0;
  Event<> OnSliceTrigger;
  FIELDS_ON(Touch, m_fSliceLimit, OnSliceTrigger)
  METHODS(SetSliceLimit, ForceTriggerSlice)

 protected:
  bool caresForDrag(Vec2) const override { return true; }
  void onDrag(const Pointer&) override;
};

class SliceInputHandler : public CVUI_SliceInputHandler {  // one that code lays over the reels
 public:
  void AddToParentAndSetTransform(Ref<Object> parent, float limit);
};

}  // namespace QEB_GAME_EX
