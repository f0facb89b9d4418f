#pragma once

#include "engine/ui/widget.h"

namespace eng {

struct WebView : Component {
  std::string url;
  Event<std::string> loaded, failed, message;
  Event<> closed;  // a page in the object's rectangle
  void open(std::string_view url);
  void run(std::string_view script);
  void close();
  FIELDS(url, loaded, failed, message, closed)
};
struct Video : Widget {
  std::string url;
  bool loop = false;
  Event<> finished;
  void play();
  void pause();
  void stop();
  bool playing() const;
  double time() const, length() const;
  void seek(double);
  FIELDS_ON(Widget, url, loop, finished)
};

}  // namespace eng
