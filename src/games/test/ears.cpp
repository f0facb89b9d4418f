#include "games/test/ears.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "engine/draw/widget.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

namespace {

constexpr double kListens = 12;  // seconds
constexpr float kMusic = 3;      // a clip that is longer does for music

std::string volumes() {
  const auto& sounds = plexaslib::SoundManager::Instance();
  return text::format("music {0:F2}{1}, sounds {2:F2}{3}",
                      {sounds.GetMusicVolume(), sounds.GetMusicIsMute() ? " mute" : "", sounds.GetSoundVolume(),
                       sounds.GetSoundIsMute() ? " mute" : ""});
}

bool isSlot() { return eng::scene::find("SlotBar/SpinBtn") || eng::scene::find("MainGroup/Spin"); }
bool isGone(const Ref<Image>& image) { return !image || !image->picture || !image->object().active(); }

}  // namespace

Ears::Ears(GameVisit& visit, const GamePlayer& player) : m_visit(visit), m_player(player), m_volumes(volumes()) {
  eng::listener = [this](const std::vector<eng::Voice>& all) { listen(all); };
}
Ears::~Ears() {
  eng::listener = {};
  m_round = "back in the lobby";
  if (volumes() != m_volumes) tell(volumes() + "; before the visit " + m_volumes);
}

void Ears::tell(const std::string& complaint) {
  if (m_told.insert(complaint).second)
    ADD_FAILURE() << "heard in " << m_player.name << ", " << m_round << ": " << complaint;
}

void Ears::round(const std::string& deal) {
  for (const auto& [name, clip] : m_clips)  // who hurries cuts some off himself
    if (clip.isCut && clip.heard < std::min(clip.length / 10, 1.0) && !m_hurries && isSlot())
      tell(text::format("{0}, {1:F1} s long, is cut off at once", {name, clip.length}));
  m_clips.clear();
  m_round = deal;
  m_before = m_last;
  m_quiet = 0;
}

void Ears::rest() {
  if (!isSlot()) return;
  const std::string deal = m_round;
  round();
  m_visit.run(1);
  std::vector<Ref<Image>> images = eng::scene::all<Image>();
  std::erase_if(images, &isGone);
  m_heard.clear();
  for (const bool isDown : {true, false}) {
    eng::input::push(0, eng::device().screen * 0.5f, isDown);
    m_visit.run(0.1);
  }
  const bool hadBanner = std::ranges::count_if(images, &isGone) > 1;
  if (hadBanner) m_visit.run(kListens);
  m_round = deal;
  for (const auto& [name, secs] : m_heard)
    if (!hadBanner)
      m_hasTunes |= m_usual.insert(name).second && m_loops.contains(name) && !deal.empty() && deal != "lose";
    else if (secs > kListens / 2 && !m_usual.contains(name) && !m_hasTunes)
      tell(name + " goes on after a touch has put its banner away");
  round();
}

void Ears::playOn() {
  Driver& d = m_visit.d;
  if (m_wish.empty() || !isSlot() || eng::scene::find("SlotBar/DoubleBtn")) return;  // that stakes the win before
  m_hurries = true;
  for (const std::string way : {"early ", "turbo "}) {
    if (way == "turbo " && !tapFirst(d, {"Buttons/Fast"}) && d.canTap("SlotBar/SpinBtn")) {
      d.press("SlotBar/SpinBtn");  // opens the choice, and closes it
      m_visit.run(1.2);
      d.release();
      tapFirst(d, {"SlotBar/TurboPanel/TurboBtn"});
      tapFirst(d, {"SlotBar/SpinBtn"});
      m_visit.run(0.5);
    }
    for (const std::string& deal : m_player.deals) {
      round(way + deal);
      m_visit.play(deal);
    }
  }
  round();
}

void Ears::listen(const std::vector<eng::Voice>& all) {
  const int64_t last = m_last;
  m_quiet += Clock::realDt();
  for (const eng::Voice& v : all) {
    if (!v.sound || v.isEcho) continue;
    const std::string& name = v.sound->name;
    const bool isLoop = v.source && v.held && v.source->loop;
    if (m_wish == "log" && (v.number > last || v.over))
      std::printf("%8.2f %s: %s %s%s, %.2f of %.2f s, volume %.2f\n", Clock::real(), m_round.c_str(),
                  v.over ? "cut off" : "begins", name.c_str(), isLoop ? " (loop)" : "", v.time, v.length, v.loudness());
    m_last = std::max(m_last, v.number);
    if (isLoop) m_loops.insert(name);
    if (!m_loops.contains(name) && v.length > 1 && v.number > m_before && !m_round.empty()) {
      Clip& clip = m_clips[name];
      clip = {std::max(clip.heard, v.time), v.length, clip.isCut || v.over};
    }
    if (v.over || v.loudness() < 0.02f) continue;
    m_heard[name] += Clock::realDt();
    if (isLoop || v.length > kMusic) m_quiet = 0;
  }
  if (m_quiet > m_player.longestSilence && !m_round.empty()) tell("there is no music for too long");
}
