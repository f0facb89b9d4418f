#include "games/fish/brindor2/sea/path_mgr.h"

REGISTER_COMPONENT(BD2::BD2_PathMgr)

namespace BD2 {

std::vector<fish::FishPlan> BD2_PathMgr::LoadScript(const std::string& number) {
  if (!m_manager)
    m_manager.emplace(
        std::make_shared<const PathTables>(PathTables::Read([this](const std::string& file) { return text(file); })));
  std::vector<fish::FishPlan> stage = m_manager->SetMainGroup(std::stoi(number));
  m_types.clear();
  for (const fish::FishPlan& fish : stage) m_types.insert(int32_t(fish.info.Kind));
  return stage;
}

}  // namespace BD2
