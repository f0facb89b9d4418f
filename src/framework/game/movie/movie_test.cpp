#include <gtest/gtest.h>

#include <mutex>

#include "app/config/game_config.h"
#include "engine/scene/scene.h"
#include "engine/service/peer_test.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "framework/game/movie/movie_download.h"

TEST(MovieDownload, KeepsWhatFitsItsCheckNumber) {
  std::mutex lock;  // the server has threads of its own
  std::string number, asked;
  Peer web([&](int fd) {
    const std::string head = Peer::readTo(fd, "\r\n\r\n");
    const std::lock_guard hold(lock);
    const bool isFilm = head.find(".mp4 ") != head.npos;
    asked += isFilm ? "film " : "number ";
    const std::string body = isFilm ? "123456789" : number;
    Peer::write(fd, std::string("HTTP/1.1 ") + (number.empty() ? "404 None" : "200 OK") +
                        "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body);
  });
  plexaslib::GameConfig_PX::SetConfigSettingXml(Xml::parse(text::format(
      "<ConfigSetting><Assetbundle><CDN>127.0.0.1</CDN><CDNPort>{0}</CDNPort></Assetbundle></ConfigSetting>",
      {web.port})));
  Driver d("app/Blank");
  Object& o = scene::create("Film");
  Label& status = o.add<Label>();
  auto& film = o.add<pX_MovieDownload>();
  film.m_txtStatus = status;

  constexpr const char* kFits = "3421780262\r\nStage.mp4";
  const struct {
    const char *number, *asked, *status;
    bool exists;
  } cases[] = {{"", "number ", pX_MovieDownload::DEF_DOWNLOAD_ERROR, false},
               {kFits, "number film ", "", true},
               {kFits, "number ", "", true},
               {"03421780262", "number film film film film ", "Start Download.", false}};
  const auto heard = [&] {
    const std::lock_guard hold(lock);
    return asked;
  };
  for (const auto& c : cases) {
    {
      const std::lock_guard hold(lock);
      number = c.number;
      asked.clear();
    }
    film.StartDownLoad("Stage");
    EXPECT_FALSE(film.IsMovieExist());
    framesUntil([&] { return heard() == c.asked && (film.IsMovieExist() || status.text == c.status); });
    int more = 0;
    framesUntil([&] { return ++more == 30; });
    EXPECT_EQ(heard(), c.asked);
    EXPECT_EQ(status.text, c.status);
    EXPECT_EQ(film.IsMovieExist(), c.exists);
  }
  EXPECT_EQ(files::read(pX_MovieDownload::GetPath() + "Stage.mp4"), "123456789");
}
