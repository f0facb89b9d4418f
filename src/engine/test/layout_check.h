#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/draw/painter.h"
#include "engine/ui/touch.h"

namespace eng {

// Finds what a player can't read or reach. It draws the screen, and sees for each pixel which widget hides which. What
// is found in several looks in a row, at the same place, is told once:
//
//   LayoutCheck check;
//   for (const LayoutCheck::Fault& f : check.look()) ...  // every second
class LayoutCheck : Painter::Witness {
 public:
  struct Fault {
    std::string words;      // "'Fendlow/Choose/Heading/Words' leaves 'Fendlow/Choose/Heading': HOW LONG?"
    SDL_Rect place, other;  // of both, in pixels from the upper left corner
  };
  explicit LayoutCheck(int patience = 3) : m_patience(patience) {}  // looks
  std::vector<Fault> look();
  void touched() { m_touches.insert(m_look + 1); }                // the player may open menus and pages now
  void savePicture(const std::string& file, const Fault&) const;  // the last look, the fault in red

 private:
  struct Tally {  // pixels, by what has painted them before or after
    std::vector<std::pair<int, int>> all;
    void add(int part);
    std::pair<int, int> most() const;
  };
  struct Part {  // a widget that shows
    const Widget* widget = nullptr;
    bool isText = false, isPlain = false, isCut = false;  // plain: a text or a picture
    int left = 1 << 20, top = 1 << 20, right = -1, bottom = -1;
    int painted = 0, dimmed = 0, visible = 0;  // pixels
    Tally under, over;                         // of a text
    SDL_Rect clip{};
    SDL_Rect box() const { return {left, top, right - left + 1, bottom - top + 1}; }
    const std::string& words() const { return static_cast<const Label*>(widget)->text; }
  };
  struct Standing {
    int looks = 0, last = 0;
    SDL_Rect place{}, other{};
  };

  void begin() override;
  void drawn(const Stage::Item&, const Painter&) override;
  SDL_Rect reachOf(const Part&, const Painter&) const;
  bool isCut(const Part&, const Painter::Outline& clip) const;
  bool isOneThing(const Part&, const Part&) const;
  bool isOfAWindow(const Part& cover, const Part& below) const;
  bool isBehindAWindow(Object&, Vec2 pixels) const;
  bool isOpenedOver(const Object& cover, const Object& below) const;
  void judge(const Part& text);
  void judge(const Button&);
  void note(const Object&, const char* does, const std::string& other, const SDL_Rect&, const SDL_Rect&,
            const std::string& words = "");

  const int m_patience;
  int m_width = 0, m_height = 0, m_look = 0;
  Raster* m_pixels = nullptr;  // while it draws
  std::vector<uint32_t> m_picture;
  std::vector<int> m_top;  // the part that is seen at each pixel; -1: none
  std::vector<Part> m_parts;
  struct Seen {
    int first = 0, last = 0;  // looks
  };
  std::map<const Widget*, Seen> m_seen;
  std::set<int> m_touches;  // the looks after them
  std::map<std::string, Standing> m_standing;
  std::vector<Fault> m_faults;
};

}  // namespace eng
