/*
 * Plays the reel features that come with a spin. SetFeatureData sorts the orders into queues by
 * section; PlayFeatureProcess takes the next one, finds the component by its key and starts it.
 * While a feature plays it stands in FeatureShowerList, and its Finish leads through
 * Event_Finished to OnFeatureFinished, which ends it and takes it off the list.
 */
#include "platform_slots/reels/feature_controller.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::FeatureRemoteEx)
REGISTER_COMPONENT(QEB_GAME_EX::FeatureControllerEx)

namespace QEB_GAME_EX {

bool FeatureRemoteEx::PlayFeature(const FeatureData& data, const ReelGrid&) {
  m_Data = data;
  return IsPlaying = true;
}

void FeatureRemoteEx::Finish() {
  // Cleared before the event, so listeners already see the feature as over.
  IsPlaying = false;
  Event_Finished(*this);
}

void FeatureControllerEx::onCreate() {
  for (const Remote& remote : m_FeatureRemoteList) remote.object->setActive(true);
}

Ref<FeatureRemoteEx> FeatureControllerEx::GetFeatureRemote(std::string_view key) const {
  const auto remote = std::ranges::find(m_FeatureRemoteList, key, &Remote::key);
  return remote == m_FeatureRemoteList.end() ? nullptr : remote->object->first<FeatureRemoteEx>();
}

// What an earlier spin has left over would be played on the wrong symbols.
void FeatureControllerEx::SetFeatureData(const std::vector<FeatureData>& orders) {
  for (const FeatureType ordered : {FeatureType::Rotating, FeatureType::End}) m_queues[size_t(ordered)].clear();
  for (const FeatureData& order : orders) m_queues.at(size_t(order.FeatureSection)).push_back(order);
}

bool FeatureControllerEx::CheckHasPlayFeature(std::optional<FeatureType> section) const {
  return std::ranges::any_of(FeatureShowerList, [section](const Ref<FeatureRemoteEx>& feature) {
    // Without a section, whichever feature is playing counts. With one, a feature that has stored
    // no order doesn't match.
    return feature->IsPlaying && (!section || (feature->m_Data && feature->m_Data->FeatureSection == section));
  });
}

bool FeatureControllerEx::PlayFeatureProcess(FeatureType section, const ReelGrid& result) {
  auto& queue = m_queues.at(size_t(section));
  if (queue.empty()) return false;
  const FeatureData data = queue.front();
  // The order is used up even if no component answers to its key, so it can't block those behind
  // it.
  queue.pop_front();
  const auto feature = GetFeatureRemote(data.FeatureKey);
  if (!feature) return false;

  const Callback<void(FeatureRemoteEx&)> finished{this, &FeatureControllerEx::OnFeatureFinished};
  // Removing first keeps a single registration when the same feature is started again before it
  // has finished; otherwise its end would be handled twice.
  feature->Event_Finished.remove(finished);
  feature->Event_Finished.add(finished);
  feature->StartFeature();
  Event_FreatureEnter(data.FeatureKey, section);
  try {
    feature->PlayFeature(data, result);
  } catch (const std::exception& e) {
    log::write(log::Warning, "The feature " + data.FeatureKey + " can't be played: " + e.what());
    // StartFeature has set the flag, and the reels would go on waiting for a feature that failed.
    feature->IsPlaying = false;
  }
  // Erased first so that a feature stands in the list once. One that declined, or finished within
  // PlayFeature, isn't added again.
  std::erase(FeatureShowerList, feature);
  if (feature->IsPlaying) FeatureShowerList.push_back(feature);
  return feature->IsPlaying;
}

bool FeatureControllerEx::PlaySingleEndFeature(bool isFirstStop, int reel) {
  // Only the first stop takes an order from the queue. If nothing plays for it, the running
  // features don't hear of this stop either.
  if (isFirstStop && !PlayFeatureProcess(FeatureType::SingleEnd, {})) return false;
  // Walks over a copy, because a feature may finish in ActionWhenStop, and that erases it from the
  // list.
  for (const Ref<FeatureRemoteEx>& feature : std::vector(FeatureShowerList)) feature->ActionWhenStop(reel);
  return true;
}

void FeatureControllerEx::OnFeatureFinished(FeatureRemoteEx& feature) {
  feature.Event_Finished.remove({this, &FeatureControllerEx::OnFeatureFinished});
  // Copied beforehand, as PlayEnding resets the order that Event_FreatureLeave still has to name.
  const auto played = feature.m_Data;
  feature.PlayEnding();
  if (played) Event_FreatureLeave(played->FeatureKey, played->FeatureSection);
  std::erase(FeatureShowerList, Ref<FeatureRemoteEx>(feature));
}

}  // namespace QEB_GAME_EX
