#pragma once

#include "Engine/Actions/Action.h"
#include "Engine/Actions/Ease.h"
#include "Engine/Actions/Instants.h"
#include "Engine/Actions/Moves.h"
