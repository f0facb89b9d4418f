#pragma once

#include <set>

#include "games/fish/brindor2/rules/control_manager.h"
#include "games/fish/common/stage/assets_loader.h"

namespace BD2 {

// The scene's path tables. A level is known by its main script's number.
class BD2_PathMgr : public fish::BD2Plus_AssetsLoader {
 public:
  std::vector<fish::FishPlan> LoadScript(const std::string& number) override;
  const std::set<int32_t>& types() const { return m_types; }  // that the stage's script has
  std::vector<fish::FishPlan> addGroup(int32_t group, float startTime) {
    return m_manager->SetSchedule(group, startTime);
  }

 private:
  std::optional<ControlManager> m_manager;
  std::set<int32_t> m_types;
};

}  // namespace BD2
