#include "games/fish/common/rules/fish_path_behavior.h"

#include <algorithm>

#include "engine/core/clock.h"

namespace fishing {

FishPathBehavior::FishPathBehavior(const FishPlan& plan, const PathManner& manner)
    : m_pathData(plan.path),
      m_line(dynamic_cast<const PathScript::LinePath*>(plan.path.get())),
      m_logTag(manner.logTag),
      m_startTime(plan.info.StartTime),
      m_endTime(plan.info.EndTime) {
  if (m_line) m_startPos = m_line->PtArray.front();
  if (const auto* law = dynamic_cast<const PathScript::AIPath*>(plan.path.get())) {
    m_AIPath.emplace(law->Direction, m_startTime, law->PathType, law->SpeedType, manner.jellyfishWaits);
    m_startPos = law->StartPoint;
  }
  m_currentPos = m_startPos;
}

bool FishPathBehavior::DoUpdate(float gameTime) {
  const bool goesOn = m_line ? UpdateByLine(gameTime) : !m_AIPath || UpdateByAI(gameTime);
  if (!goesOn) m_endTime = gameTime;
  return goesOn;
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
    eng::log::write(eng::log::Info, m_logTag + " FishMoveBehavior Can't find path.");
    return true;
  }
  const Vec2 from = m_line->PtArray[next - 1], to = m_line->PtArray[next];
  const float length = times[next] - times[next - 1];
  m_currentPos = from + (to - from) * (length > 0 ? (elapsed - times[next - 1]) / length : 0);
  return true;
}

bool FishPathBehavior::UpdateByAI(float gameTime) {
  m_currentPos = m_AIPath->GetNextPosition(m_currentPos, gameTime);
  return IsInsideBigBounds(m_currentPos);
}

void FishPathBehavior::Sync(float syncTime) {
  constexpr int kSteps = 300;
  m_currentPos = m_startPos;
  if (!m_AIPath) return;
  m_AIPath->Restore();
  const float passed = syncTime - m_startTime;
  for (int k = 1; passed > 0 && k < kSteps; ++k)
    m_currentPos = m_AIPath->GetNextPosition(m_currentPos, m_startTime + float(k) * passed / kSteps);
}

}  // namespace fishing
