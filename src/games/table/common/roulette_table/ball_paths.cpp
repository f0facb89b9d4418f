#include "games/table/common/roulette_table/ball_paths.h"

#include <algorithm>
#include <cmath>

#include "engine/service/xml.h"
#include "games/table/common/roulette_table/table_assets.h"

void RL_XmlData::loadBallPath() {
  constexpr int kPaths = 30;
  _ballPathDataList.clear();
  for (int i = 0; i < kPaths; ++i)
    _ballPathDataList.push_back(
        loadXml(roulette_table::tableAsset<TextAsset>(text::format("Xml/ballpath0{0:D2}", {i}))->text));
}

RL_XmlData::Path RL_XmlData::loadXml(std::string_view document) {
  constexpr int kMiddle = 466;  // of the wheel's picture, whose y runs downwards
  constexpr float kGrowthByJump = 0.007f;
  Path path;
  for (const Xml& node : Xml::parse(document).all("/path/node")) {
    const std::string jump = node.get("jump"), sound = node.get("sound");
    const float scale = 1 + kGrowthByJump * (jump.empty() ? 0 : std::stof(jump));
    path.push_back({{float(std::stoi(node.get("x")) - kMiddle), float(kMiddle - std::stoi(node.get("y"))), 0},
                    {scale, scale, 1},
                    sound.empty() ? 0 : std::stoi(sound)});
  }
  return path;
}

const RL_XmlData::Path& RL_XmlData::stopPath(const roulette_table::Draw& draw) const {
  const uint32_t sum = uint32_t(draw.m_iBallPathNum) + uint32_t(draw.m_iWasteTimerDelay);
  return _ballPathDataList[sum % (_ballPathDataList.size() - 1) + 1];
}

size_t RL_XmlData::changeIndex(Vec3 stopBegins) const {
  const auto distance = [&](const RL_BallPathData& point) {
    return std::hypot(point.v3Path.x - stopBegins.x, point.v3Path.y - stopBegins.y);
  };
  const size_t nearest = size_t(std::ranges::min_element(circling(), {}, distance) - circling().begin());
  return (nearest + circling().size() - 1) % circling().size();
}
