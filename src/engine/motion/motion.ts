/** One step of tweens, clips, skeletons, sounds and videos. */
export function stepMotion() {}
