#include "games/test/layout.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "app/text/localization_system.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

namespace {
constexpr int kLooks = 3;  // that LayoutCheck needs
}

Layout::Layout(GameVisit& visit, std::string name) : m_visit(visit), m_name(std::move(name)) {
  if (!m_wish) return;
  std::istringstream wish(m_wish);
  std::string language = "en";
  float width = 1138;
  wish >> width >> language;
  device().screen = {width, 640};
  device().safeArea = {0, 0, width, 640};
  LocalizationSystem::ChangeAllLocalizationByString(language);
  visit.run(1);
}

void Layout::look() {
  if (!m_wish) return;
  for (const LayoutCheck::Fault& fault : m_check.look()) {
    const std::string picture = text::format("build/pictures/{0}_layout_{1:D2}.png", {m_name, ++m_faults});
    m_check.savePicture(picture, fault);
    ADD_FAILURE() << fault.words << " (" << picture << ")";
  }
}

void Layout::rest() {
  for (int i = 0; m_wish && i < kLooks; ++i) {
    m_visit.run(1);
    look();
  }
}

void Layout::explore(int touches) {
  const std::string begun = scene::current();
  rest();
  m_visit.d.toleratesFailures = true;  // nobody knows what such a player does
  for (; m_wish && touches > 0 && scene::current() == begun; --touches) {
    m_check.touched();
    if (const Ref<Touch> next = unknown()) {
      ++m_touched[next->object().path()];
      input::tap(next->object());
    } else if (!input::tapClose()) {
      m_visit.d.key("back");
    }
    rest();
    m_visit.picture(text::format("page_{0:D2}", {touches}));
    readOn();
  }
}

// A button that was touched least; of several the one that appeared last. Not one that leads away.
Ref<Touch> Layout::unknown() {
  static const std::regex kLeads("PX_|Home|Exit|Quit|Log[Oo]ut|Leave|Btn_Confirm|Back$");
  constexpr int kMostTouches = 3;
  Ref<Touch> best;
  int least = kMostTouches;
  for (const Ref<Button>& button : scene::all<Button>()) {
    const std::string path = button->object().path();
    const int touches = m_touched[path] + (button->object().name == "Close");  // last of all
    if (touches > least || (touches == least && best) || !button->interactable || std::regex_search(path, kLeads))
      continue;
    const Ref<Camera> camera = input::cameraOf(button->object());
    const Ref<Touch> hit = camera ? input::touchAt(camera->toPixels(input::middleOf(button->object()))) : nullptr;
    if (hit.get() != button.get()) continue;
    least = touches;
    best = button;
  }
  return best;
}

void Layout::readOn() {
  for (const Ref<ScrollView>& view : scene::all<ScrollView>()) {
    if (!view->vertical || !view->content || !view->takesTouches()) continue;
    if (!m_read.insert(view->object().path() + " " + text::number(view->content->size().y)).second) continue;
    const float pages = view->content->size().y / std::max(view->object().size().y, 1.f);
    constexpr float kStep = 0.8f, kMostPages = 12;
    for (float page = kStep; view && pages < kMostPages && page < pages - 1 + kStep; page += kStep) {
      view->place.y = std::max(0.f, 1 - page / (pages - 1));
      for (int i = 0; i < kLooks; ++i) {
        m_visit.run(0.1);
        look();
      }
      m_visit.picture(text::format("read_{0:D2}_{1}", {m_read.size(), int(page / kStep)}));
    }
  }
}
