/*
 * Lets a player look at the metro, load wagons, send trains, shuffle them and skip waits. The
 * handlers below only pass request fields to a rule and return nothing; WithDesk wraps each of
 * them, opens the metro before it and writes all trains after it. The tutorial paths share the
 * same state and, apart from the first look, the same handlers.
 */
#include "server/routes/Routes.h"
#include "server/rules/Metro.h"

namespace tarvello::server {
namespace {

Json WagonJson(const Wagon& wagon) {
    return Json::Object{{"id", wagon.Id},
                        {"product_id", wagon.ProductId},
                        {"product_count", wagon.Count},
                        {"fill_status", wagon.Loaded}};
}

Json TrainJson(const Game& game, const Train& train) {
    // LeftAt and BackAt serve both errands, so the errand decides which pair of fields gets them
    // and the other pair is 0. A shuffling train thus has shuffle_start and shuffle_end set, while
    // waiting_start, waiting_end, left_time and skip_price are 0. The price of skipping a shuffle
    // is sent with the config table instead.
    const bool isComing = train.Away == Train::Errand::Coming;
    const bool isShuffling = train.Away == Train::Errand::Shuffling;
    return Json::Object{{"id", train.Id},
                        {"reward", Json::Object{{"product_id", 0}, {"product_count", train.Gold}}},
                        {"skip_price", isComing ? game.SkipPrice(train.BackAt) : 0},
                        {"left_time", isComing ? game.SecondsUntil(train.BackAt) : 0},
                        {"waiting_start", isComing ? Time{train.LeftAt} : 0},
                        {"waiting_end", isComing ? Time{train.BackAt} : 0},
                        {"shuffle_start", isShuffling ? Time{train.LeftAt} : 0},
                        {"shuffle_end", isShuffling ? Time{train.BackAt} : 0},
                        {"crates", ArrayOf(train.Wagons, WagonJson)}};
}

/// Every request of the metro is answered with the whole desk.
Router::Handler WithDesk(void (*act)(Game&, const Request&)) {
    return [act](Game& game, const Request& request) {
        // The order matters: the action needs an opened metro, and the trains are written last so
        // that they show what the action changed.
        OpenMetro(game);
        act(game, request);
        const auto toJson = [&](const Train& train) { return TrainJson(game, train); };
        return Json(Json::Object{{"trains", ArrayOf(game.State.Metro.Trains, toJson)}});
    };
}

// Does nothing itself; WithDesk opens the metro and writes the answer.
void Look(Game&, const Request&) {}

void LookAtLesson(Game& game, const Request& request) {
    PrepareLessonTrain(game, request.Int("reward") != 0);
}

void Load(Game& game, const Request& request) {
    LoadWagon(game, request.Int("id"));
}

void Ship(Game& game, const Request& request) {
    ShipTrain(game, request.Int("id"));
}

void Shuffle(Game& game, const Request& request) {
    ShuffleTrain(game, request.Int("id"));
}

void SkipWait(Game& game, const Request& request) {
    SkipTrainWait(game, request.Int("id"));
}

void SkipShuffle(Game& game, const Request& request) {
    // Any type other than 0 counts as true.
    SkipTrainShuffle(game, request.Int("train_id"), request.Int("type") != 0);
}

}  // namespace

void AddMetroRoutes(Router& router) {
    router.Get("/v1/user/metro", WithDesk(Look));
    router.Get("/v1/user/metro-crate/extra/{id}", WithDesk(Load));
    router.Put("/v1/user/metro/send/{id}", WithDesk(Ship));
    router.Post("/v1/user/metro/shuffle/{id}", WithDesk(Shuffle));
    router.Post("/v1/user/metro/skip-wait/{id}", WithDesk(SkipWait));
    router.Post("/v1/user/metro/skip-shuffle", WithDesk(SkipShuffle));

    router.Get("/v1/tutorial/metro", WithDesk(LookAtLesson));
    router.Get("/v1/tutorial/metro-crate/extra/{id}", WithDesk(Load));
    router.Put("/v1/tutorial/metro/send/{id}", WithDesk(Ship));
}

}  // namespace tarvello::server
