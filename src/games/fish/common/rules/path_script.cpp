#include "games/fish/common/rules/path_script.h"

#include <algorithm>

#include "engine/core/json.h"

namespace fish::PathScript {
namespace {

template <class T>
T parsed(std::string_view text) {
  T record;
  eng::Json::parse(text).fill(record);
  return record;
}

LinePath lineOf(std::string_view text) {
  auto line = parsed<LinePath>(text);
  if (line.PtArray.empty() || line.PtArray.size() != line.TimeCountArray.size())
    throw eng::Error("PathFactor - " + line.Name + " needs a time for each of its points");
  for (Vec2& point : line.PtArray) point = point * 0.01f;
  for (float& time : line.TimeCountArray) time *= 0.01f;
  return line;
}

struct ReadGroup {
  Group head;
  std::vector<LinePath> lines;
  std::vector<AIPath> laws;

  void addTo(Paths& all, const Group& as) const {
    const auto owner = std::make_shared<const Group>(as);
    const auto add = [&](auto path) {
      path.BeOwnedBy = owner;
      all.push_back(std::make_shared<const decltype(path)>(std::move(path)));
    };
    std::ranges::for_each(lines, add);
    std::ranges::for_each(laws, add);
  }
};

ReadGroup groupOf(std::string_view text) {
  ReadGroup group{.head = parsed<Group>(text)};
  for (const std::string& line : std::exchange(group.head.LinePathJsonList, {})) group.lines.push_back(lineOf(line));
  for (const std::string& law : std::exchange(group.head.AIPathJsonList, {})) group.laws.push_back(parsed<AIPath>(law));
  return group;
}

}  // namespace

Paths PathFactor::LoadScriptByJSON(std::string_view jsonContent) {
  if (jsonContent.empty()) throw eng::Error("PathFactor - script content is empty");
  const eng::Json script = eng::Json::parse(jsonContent);
  if (!script.has("GroupDataJsonList")) throw eng::Error("PathFactor - the script has no list of groups");
  MainGroup main;
  script.fill(main);
  std::vector<ReadGroup> groups;
  for (const std::string& text : main.GroupDataJsonList) groups.push_back(groupOf(text));

  Paths all;
  for (const ReadGroup& group : groups) group.addTo(all, group.head);
  for (const ReadGroup& group : groups)
    for (int32_t k = 1; k <= group.head.LoopCount; ++k)
      group.addTo(
          all, {.Name = group.head.Name, .DelayTime = group.head.DelayTime + float(k) * group.head.LoopIntervalTime});
  return all;
}

}  // namespace fish::PathScript
