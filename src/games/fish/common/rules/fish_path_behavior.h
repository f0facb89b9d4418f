#pragma once

#include "games/fish/common/rules/fish_ai_path.h"
#include "games/fish/common/rules/roster.h"

namespace fish {

// Where the games differ in how they read a path.
struct PathManner {
  float jellyfishWaits = FishAIPath::kJellyfishWaits;
  std::string logTag = "[QV]";  // before complaints about a script
  SeaField field;
  FIELDS(jellyfishWaits, logTag, field)
};

// Along the points of a line, or by the laws of an AI path.
class FishPathBehavior : public Motion {
 public:
  explicit FishPathBehavior(const FishPlan&, const PathManner& = {});

  bool update(float gameTime) override;
  void sync(float gameTime) override;

 private:
  bool UpdateByLine(float gameTime);
  bool UpdateByAI(float gameTime);

  std::shared_ptr<const PathScript::PathData> m_pathData;
  const PathScript::LinePath* m_line;
  std::optional<FishAIPath> m_AIPath;
  PathManner m_manner;
  float m_startTime;
  Vec2 m_startPos;
};

}  // namespace fish
