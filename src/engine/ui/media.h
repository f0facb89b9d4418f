#pragma once

#include "engine/draw/widget.h"

namespace eng {

// A page in the object's rectangle, above everything else of its screen. Where the device has no view for pages, as
// here, a panel says which page it is and opens it in the browser; the events come as from a page that loads at once.
// An address that is no page ("app://back/ok") is told by `started` alone: that is how pages talk back.
struct WebView : Component {
  std::string url;
  Event<std::string> started, loaded, failed, message;  // the address, or for `failed` what went wrong
  Event<> closed;                                       // by the player or by the page

  void open(std::string_view address);
  void run(std::string_view script);
  void close();  // the page goes; no event
  bool needsRect() const override { return true; }
  FIELDS(url, started, loaded, failed, message, closed)

 protected:
  void onStart() override;

 private:
  void arrive(int visit);
  void showPanel();
  Ref<Object> m_panel;
  int m_visit = 0;
};

// A page that a test writes itself. It takes the place of the real one whose address begins so.
struct WebPage {
  std::string address;
  Callback<void(WebView&)> play{};                      // once it has loaded: send messages, go elsewhere, close
  Callback<void(WebView&, std::string_view)> script{};  // what run() is given
  std::string error{};                                  // instead of loading
};
inline std::vector<WebPage> webPages;

// A device that has no view of its own for pages leads to its browser. What is read there, by the keys "id_web_opens"
// and "id_web_open"; none: English.
inline Callback<std::string(const std::string& key)> webWords;

// A film that fills the rectangle, without sound. The address is a file among the assets ("harbour/intro.mp4"), one of
// the client's own files ("file://" and its place) or a web address. One that can't be shown ends after half a second.
// Switched off it holds no memory, and begins anew.
struct Video : Widget {
  std::string url;
  bool loop = false;
  Event<> finished;  // after every run

  void play();  // goes on where it stands, from the start if it has ended
  void pause();
  void stop();  // and back to the start
  bool playing() const { return m_playing; }
  double time() const, length() const;  // seconds
  bool isPlayable() const;              // it has arrived, and can be shown
  void seek(double);
  void draw(Canvas&) override;
  ~Video() override;
  FIELDS_ON(Widget, url, loop, finished)

 protected:
  void onUpdate() override;
  void onDisable() override;

 private:
  struct Film;
  bool ready() const;
  mutable Film* m_film = nullptr;
  bool m_playing = false;
  double m_time = 0;
};

}  // namespace eng
