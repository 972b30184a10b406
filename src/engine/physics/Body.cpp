#include "engine/physics/Body.h"

#include "engine/data/Register.h"
#include "engine/physics/Simulation.h"

void Body::AddForce(Vector2 aForce) { force += aForce; }
void Body::AddRelativeForce(Vector2 aForce) { force += object->Rotation() * Vector3(aForce); }
void Body::AddImpulse(Vector2 impulse) {
    if (kind == Kind::Dynamic) velocity += impulse / UsedMass();
}

float Body::UsedMass() const { return std::max(mass, 0.0001f); }

void Body::Enabled() { Simulation::Add(*this); }
void Body::Disabled() { Simulation::Remove(*this); }

REGISTER_COMPONENT(Body, FIELDS(kind, mass, drag, angularDrag, gravityScale, canTurn, keepsY, smooth, velocity, turnVelocity))
