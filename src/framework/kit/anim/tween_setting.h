#pragma once

#include "framework/kit/anim/tween_line.h"
#include "framework/kit/data/tables.h"

namespace kit {

// A row of a scene's tween sheet: one tween, or a chain of groups of other rows. The members of a group play together,
// the groups one after the other without a frame between.
struct TweenLineData {
  enum Mode : int32_t { SINGLE, CHAIN };
  int32_t mode = SINGLE;
  std::string attributeId;
  double fromValue = 0, toValue = 0;
  int32_t fromTime = 0, toTime = 0;
  std::vector<Vec2> extras;  // the nodes of its curve
  std::vector<std::vector<std::string>> chainIds;
  FIELDS(mode, attributeId, fromValue, toValue, fromTime, toTime, extras, chainIds)
};

// The scene's tween sheet: code names a row, and values, times and curves stay with the looks. Counts below 1 play
// without end. Whatever resets the line or plays on it next ends what it plays, and cb is not called.
class TweenLineSetting : public CSVDataMap<std::string, TweenLineData> {
 public:
  static void Play(TweenLine&, std::string_view id, const Target&, Callback<void()> cb = {}, int32_t counts = 1);
  static void Push(TweenLine&, std::string_view id, const Target&, Callback<void()> cb = {});
  static void PlayChain(TweenLine&, std::string_view id, const Target&, Callback<void()> cb = {}, int32_t counts = 1);
};

// Plays rows on its own object, while it is enabled.
class MonoTweenLine : public Component {
 public:
  static MonoTweenLine& of(Ref<Object>);  // its own, or a new one
  void Play(std::string_view twSettingId, Callback<void()> cb = {}, int32_t counts = 1);
  Routine Played(std::string twSettingId);  // once, to be waited for; it also ends when the play is cut off
  TweenLine& tw() { return m_tw; }

 protected:
  void onUpdate() override { m_tw.Update(Clock::dt()); }
  void onDisable() override { m_tw.Reset(); }

 private:
  TweenLine m_tw;
};

// Shows and hides its object with one row each.
class Fadeinout : public Component {
 public:
  bool show() const { return m_beShow; }
  void show(bool);  // cheap to repeat
  FIELDS(m_fadeinTwId, m_fadeoutTwId)

 protected:
  void onUpdate() override { m_tw.Update(Clock::dt()); }

 private:
  std::string m_fadeinTwId, m_fadeoutTwId;
  bool m_beShow = true;
  TweenLine m_tw;
};

}  // namespace kit
