/*
 * Holds the metro's part of a player's document: trains by track, each with its wagons.
 */
#pragma once

#include <vector>

#include "server/store/Moment.h"

namespace tarvello::server {

struct Wagon {
    int Id = 0;
    int ProductId = 0;
    int Count = 0;
    bool Loaded = false;

    // The names are the keys in stored documents; under a changed key, a field of players already
    // stored would fall back to its default.
    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("product", self.ProductId);
        field("count", self.Count);
        field("loaded", self.Loaded);
    }
    bool operator==(const Wagon&) const = default;
};

struct Train {
    // `Read` casts a stored number to the enum, so a new order would change the errands of stored
    // trains.
    enum class Errand { None, Coming, Shuffling };

    int Id = 0;
    int Gold = 0;
    std::vector<Wagon> Wagons;
    Errand Away = Errand::None;
    // As moments, both ends shift together, which keeps the length of the trip.
    Moment<> LeftAt;
    Moment<> BackAt;
    bool IsLesson = false;

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("gold", self.Gold);
        field("wagons", self.Wagons);
        field("away", self.Away);
        field("left_at", self.LeftAt);
        field("back_at", self.BackAt);
        field("lesson", self.IsLesson);
    }
    bool operator==(const Train&) const = default;
};

struct MetroState {
    std::vector<Train> Trains;  // by track
    Moment<> LastVideoAt;

    static void Describe(auto& self, auto field) {
        field("trains", self.Trains);
        field("last_video_at", self.LastVideoAt);
    }
    bool operator==(const MetroState&) const = default;
};

}  // namespace tarvello::server
