#include "games/fish/common/rules/fish_path_behavior.h"

#include <algorithm>

#include "engine/core/clock.h"

namespace fish {

FishPathBehavior::FishPathBehavior(const FishPlan& plan, const PathManner& manner)
    : m_pathData(plan.path), m_line(plan.line()), m_manner(manner), m_startTime(plan.info.StartTime) {
  if (m_line) m_startPos = m_line->PtArray.front();
  if (const PathScript::AIPath* law = plan.law()) {
    m_AIPath.emplace(law->Direction, m_startTime, law->PathType, law->SpeedType, manner.jellyfishWaits);
    m_startPos = law->StartPoint;
  }
  position = m_startPos;
}

bool FishPathBehavior::update(float gameTime) {
  return m_line ? UpdateByLine(gameTime) : !m_AIPath || UpdateByAI(gameTime);
}

bool FishPathBehavior::UpdateByLine(float gameTime) {
  const std::vector<float>& times = m_line->TimeCountArray;
  float elapsed = gameTime - m_startTime;
  if (times.front() >= elapsed)
    elapsed = 0;
  else if (elapsed >= times.back())
    return false;
  const auto next = size_t(std::upper_bound(times.begin(), times.end() - 1, elapsed) - times.begin());
  if (next == 0) {
    eng::log::write(eng::log::Info, m_manner.logTag + " FishMoveBehavior Can't find path.");
    return true;
  }
  const Vec2 from = m_line->PtArray[next - 1], to = m_line->PtArray[next];
  const float length = times[next] - times[next - 1];
  position = from + (to - from) * (length > 0 ? (elapsed - times[next - 1]) / length : 0);
  return true;
}

bool FishPathBehavior::UpdateByAI(float gameTime) {
  position = m_AIPath->GetNextPosition(position, gameTime);
  return m_manner.field.isInsideBigBounds(position);
}

void FishPathBehavior::sync(float gameTime) {
  constexpr int kSteps = 300;
  position = m_startPos;
  if (!m_AIPath) return;
  m_AIPath->Restore();
  const float passed = gameTime - m_startTime;
  for (int k = 1; passed > 0 && k < kSteps; ++k)
    position = m_AIPath->GetNextPosition(position, m_startTime + float(k) * passed / kSteps);
}

}  // namespace fish
