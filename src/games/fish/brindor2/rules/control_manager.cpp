#include "games/fish/brindor2/rules/control_manager.h"

#include "engine/core/text.h"
#include "engine/service/xml.h"
#include "games/fish/brindor2/rules/taco_ring.h"

namespace BD2 {

using eng::Xml;

namespace {

float numberIn(const std::string& text) {
  double number = 0;
  if (!eng::text::parse(text, number)) throw eng::Error("\"" + text + "\" is no number");
  return float(number);
}
std::vector<float> numbersIn(const std::string& text) {
  std::vector<float> all;
  for (const std::string& part : eng::text::split(text, ",")) all.push_back(numberIn(part));
  return all;
}
Vec2 pointIn(const std::string& text) {
  const std::vector<float> all = numbersIn(text);
  return {all.at(0), all.at(1)};
}

// The children of a row by their names.
class Row {
 public:
  explicit Row(const Xml& element) {
    for (const Xml& child : element.children()) m_parts[child.name()].push_back(child);
  }
  std::string text(const std::string& name) const { return all(name).at(0).text(); }
  float number(const std::string& name) const { return numberIn(text(name)); }
  int32_t whole(const std::string& name) const { return int32_t(number(name)); }
  const std::vector<Xml>& all(const std::string& name) const {
    static const std::vector<Xml> none;
    const auto found = m_parts.find(name);
    return found == m_parts.end() ? none : found->second;
  }

 private:
  std::map<std::string, std::vector<Xml>> m_parts;
};

PathLine lineOf(const Row& row) {
  PathLine line{.m_LineID = int32_t(numberIn(eng::text::split(row.text("ID"), ",").at(1))),
                .m_FishKind = eFishKind(row.whole("FishKind")),
                .m_DelayTime = row.number("DelayTime"),
                .m_BaseSpeed = row.number("BaseSpeed"),
                .m_fInterval = row.number("Interval"),
                .isLoop = row.whole("SpeedKind") == 1,
                .place = pointIn(row.text("BaseLinePos"))};
  for (const float type : numbersIn(row.text("Fish"))) line.m_FishID.push_back(int32_t(type));
  for (const Xml& node : row.all("NodeList").at(0).children()) line.nodes.push_back(pointIn(node.text()));
  for (const Xml& key : row.all("SpeedCruve").at(0).children()) {
    const std::vector<float> all = numbersIn(key.text());
    line.m_FishMoveSpeed.keys.push_back({all.at(0), all.at(1), all.at(3), all.at(4)});
  }
  return line;
}

}  // namespace

PathTables PathTables::Read(const std::function<std::string(const std::string&)>& text) {
  PathTables tables;
  const auto eachIn = [&](const std::string& file, const std::function<void(const Row&)>& take) {
    try {
      for (const Xml& row : Xml::parse(text(file)).children()) take(Row(row));
    } catch (const std::exception& e) {
      throw eng::Error("xml load error: " + file + ": " + e.what());
    }
  };

  std::map<int32_t, PathLine> lines;
  eachIn("LineTable", [&](const Row& row) {
    PathLine line = lineOf(row);
    lines[line.m_LineID] = std::move(line);
  });
  eachIn("ServerLineTable", [&](const Row& row) {
    std::vector<PathLine>& group = tables.groups[row.whole("GroupID")];
    for (const Xml& each : row.all("Line")) {
      const Row own(each);
      group.push_back(lines.at(own.whole("LineID")));
      group.back().m_FishKindIndex = own.whole("FishKindIndex");
    }
  });
  eachIn("ServerGroupTable", [&](const Row& row) {
    MainGroup& script = tables.mainGroups[row.whole("ID")];
    script.TotalTime = row.number("TotalTime");
    for (const Xml& each : row.all("Group")) {
      const Row group(each);
      const bool repeats =
          group.text("Loop") == "True" && group.whole("LoopCount") > 0 && group.whole("LoopIntervalTime") > 0;
      script.groups.push_back({group.whole("ID"), group.number("GroupDelayTime"),
                               repeats ? group.whole("LoopCount") : 0, group.number("LoopIntervalTime")});
    }
  });
  return tables;
}

std::vector<fish::FishPlan> ControlManager::SetMainGroup(int32_t number) {
  m_FishIdCount = 0;
  std::vector<fish::FishPlan> all;
  const auto script = m_tables->mainGroups.find(number);
  if (script == m_tables->mainGroups.end()) return all;
  for (const PathTables::GroupStart& group : script->second.groups)
    for (int32_t copy = 0; copy <= group.copies; ++copy) {
      const float start = group.GroupDelayTime + float(copy) * group.LoopIntervalTime;
      if (copy == 0 || start < script->second.TotalTime) play(group.group, start, all);
    }
  return all;
}

std::vector<fish::FishPlan> ControlManager::SetSchedule(int32_t group, float startTime) {
  std::vector<fish::FishPlan> all;
  play(group, startTime, all);
  return all;
}

void ControlManager::play(int32_t group, float startTime, std::vector<fish::FishPlan>& into) {
  const auto found = m_tables->groups.find(group);
  if (found == m_tables->groups.end()) return;
  for (const PathLine& line : found->second) {
    auto path = std::make_shared<TablePath>();
    static_cast<fish::PathScript::LinePath&>(*path) = line.compile();
    if (line.m_FishID.front() == super_octopus_19)  // it sits on its ring
      for (size_t i = 0; i < path->PtArray.size(); ++i)
        path->PtArray[i] = TacoPlace(line.m_FishKindIndex, startTime + line.m_DelayTime + path->TimeCountArray[i]);
    path->GroupID = group;
    path->LineID = line.m_LineID;
    path->firstSID = m_FishIdCount;
    path->count = int32_t(line.m_FishID.size());
    path->kind = line.m_FishKind;
    path->FishKindIndex = line.m_FishKindIndex;
    for (size_t i = 0; i < line.m_FishID.size(); ++i) {
      const int32_t sid = m_FishIdCount++;
      if (path->PtArray.empty()) continue;  // it keeps its numbers
      const float start = startTime + line.m_DelayTime + float(i) * line.apart();
      into.push_back({{fish::Kind(line.m_FishID[i]), sid, start, start + path->TimeCountArray.back()}, path});
    }
  }
}

}  // namespace BD2
