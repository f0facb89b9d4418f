/*
 * Plays rows of the tween sheet on a line. A single row is pushed and started directly; for a
 * chain, a Chain object pushes one group, starts the line and leaves its successor as the finish
 * callback, so the end of each group starts the next. The components below own a line each and
 * play their rows on it.
 */
#include "framework/kit/anim/tween_setting.h"

#include <algorithm>

#include "framework/kit/runtime/game.h"

REGISTER_COMPONENT(kit::TweenLineSetting)
REGISTER_COMPONENT(kit::MonoTweenLine)
REGISTER_COMPONENT(kit::Fadeinout)

namespace kit {
namespace {

// It lives as the line's finish callback.
struct Chain {
  TweenLine* line;
  std::string id;
  Target target;
  Callback<void()> cb;
  int32_t passesLeft;  // below 1: no end
  size_t index = 0;

  // With two groups and passesLeft 2, index 0 and 1 play the groups; index 2 equals the size, so
  // passesLeft drops to 1 and group 0 starts again. At the next such end it drops to 0 and cb is
  // called.
  void operator()() const {
    const auto& groups = TweenLineSetting::row(id).chainIds;
    Chain next = *this;
    if (index == groups.size()) {
      next.index = 0;
      if (passesLeft > 0 && --next.passesLeft == 0) return cb ? cb() : void();
    }
    const auto& group = groups[next.index++];
    if (group.empty() && !Game::currentOptions().skipsEmptyChainGroups)
      throw Error("TweenLineSetting::_playNextAction - chains has null data");
    line->Reset();
    for (const std::string& member : group) TweenLineSetting::Push(*line, member, target);
    line->PushEnd();
    line->Start(std::move(next));
  }
};

// Push ignores rows that are not SINGLE, so a chain named inside a group adds no time.
bool takesTime(const std::vector<std::string>& group) {
  return std::ranges::any_of(group, [](auto& id) { return TweenLineSetting::row(id).mode == TweenLineData::SINGLE; });
}

}  // namespace

void TweenLineSetting::Play(TweenLine& tw, std::string_view id, const Target& target, Callback<void()> cb,
                            int32_t counts) {
  if (Game::currentOptions().toleratesUnknownTween && !instance()->map().contains(id))
    return log::write(log::Failure, "Dictionary not contains key: " + std::string(id));
  if (row(id).mode == TweenLineData::CHAIN) return PlayChain(tw, id, target, std::move(cb), counts);
  tw.Reset();
  Push(tw, id, target);
  tw.PushEnd();
  tw.Start(std::move(cb), counts);
}

void TweenLineSetting::Push(TweenLine& tw, std::string_view id, const Target& target, Callback<void()> cb) {
  if (const TweenLineData& r = row(id); r.mode == TweenLineData::SINGLE)
    tw.PushTween(0, target, r.attributeId, r.fromValue, r.toValue, r.fromTime, r.toTime, std::move(cb), r.extras);
}

void TweenLineSetting::PlayChain(TweenLine& tw, std::string_view id, const Target& target, Callback<void()> cb,
                                 int32_t counts) {
  tw.Reset();
  const TweenLineData& chain = row(id);
  if (chain.mode != TweenLineData::CHAIN) return;
  // An endless chain without a timed tween would end each group within Start's first step and call
  // itself on and on.
  if (chain.chainIds.empty() || (counts < 1 && std::ranges::none_of(chain.chainIds, takesTime)))
    throw Error("the chain " + std::string(id) + " has nothing to play");
  Chain{&tw, std::string(id), target, std::move(cb), counts}();
}

MonoTweenLine& MonoTweenLine::of(Ref<Object> object) {
  const auto own = object->get<MonoTweenLine>();
  return own ? *own : object->add<MonoTweenLine>();
}

void MonoTweenLine::Play(std::string_view twSettingId, Callback<void()> cb, int32_t counts) {
  TweenLineSetting::Play(m_tw, twSettingId, object(), std::move(cb), counts);
}

Routine MonoTweenLine::Played(std::string twSettingId) {
  // Tested first in each frame, before the members are touched, since the component may go while
  // the routine waits.
  const Ref<MonoTweenLine> self = this;
  Play(twSettingId);
  while (self && object().active() && m_tw.isPlaying()) co_await frame();
}

void Fadeinout::show(bool be) {
  if (be == m_beShow) return;
  if (be) {
    // Start writes the values of time 0, so the object already has them when it is made active.
    // Playing here also drops a running fade-out together with its callback, which would have
    // hidden the object.
    TweenLineSetting::Play(m_tw, m_fadeinTwId, object());
    object().setActive(true);
  } else {
    TweenLineSetting::Play(m_tw, m_fadeoutTwId, object(), {this, [this] { object().setActive(false); }});
  }
  m_beShow = be;
}

}  // namespace kit
