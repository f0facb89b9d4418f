#pragma once

#include <functional>
#include <map>

#include "games/fish/brindor2/rules/path_line.h"

namespace BD2 {

// The path tables as they ship: every file is one of these elements, with values as inner texts.
struct PathTables {
  struct GroupStart {
    int32_t group = 0;
    float GroupDelayTime = 0;
    int32_t copies = 0;  // besides the first
    float LoopIntervalTime = 0;
  };
  struct MainGroup {
    float TotalTime = 0;
    std::vector<GroupStart> groups;
  };
  std::map<int32_t, MainGroup> mainGroups;  // both by the server's numbers
  std::map<int32_t, std::vector<PathLine>> groups;

  // A table that is broken throws with its name.
  static PathTables Read(const std::function<std::string(const std::string& file)>& text);
};

// Numbers and times the fish of a script. Client and server both keep one, and must agree on every number: the main
// group's groups by their start, then each group that the server adds, each by its lines, each line by its fish.
class ControlManager {
 public:
  explicit ControlManager(std::shared_ptr<const PathTables> tables) : m_tables(std::move(tables)) {}

  std::vector<fish::FishPlan> SetMainGroup(int32_t number);                 // none for one that the tables lack
  std::vector<fish::FishPlan> SetSchedule(int32_t group, float startTime);  // one more group in it

 private:
  void play(int32_t group, float startTime, std::vector<fish::FishPlan>& into);

  std::shared_ptr<const PathTables> m_tables;
  int32_t m_FishIdCount = 0;
};

}  // namespace BD2
