#pragma once

#include <optional>

#include "games/fish/common/rules/fish_ai_path.h"
#include "games/fish/common/rules/roster.h"

namespace fishing {

// Where the games differ in how they read a path.
struct PathManner {
  float jellyfishWaits = FishAIPath::kJellyfishWaits;
  std::string logTag = "[QV]";  // before complaints about a script
  FIELDS(jellyfishWaits, logTag)
};

// Where one fish is on its path. It knows no scene, so the backend follows the same fish with it.
class FishPathBehavior {
 public:
  explicit FishPathBehavior(const FishPlan&, const PathManner& = {});

  bool CanMove(float gameTime) const { return m_startTime <= gameTime && gameTime <= m_endTime; }
  bool DoUpdate(float gameTime);  // false: the path has ended, for good
  void Sync(float syncTime);      // after a jump of the clock; the next update finds it there
  Vec2 position() const { return m_currentPos; }
  const PathScript::AIPath* law() const { return dynamic_cast<const PathScript::AIPath*>(m_pathData.get()); }
  const PathScript::LinePath* line() const { return m_line; }  // none: it goes by laws

 private:
  bool UpdateByLine(float gameTime);
  bool UpdateByAI(float gameTime);

  std::shared_ptr<const PathScript::PathData> m_pathData;
  const PathScript::LinePath* m_line;
  std::optional<FishAIPath> m_AIPath;
  std::string m_logTag;
  float m_startTime, m_endTime;
  Vec2 m_startPos, m_currentPos;
};

}  // namespace fishing
