import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let isReduced = false;
let isHeard = false;
const followers = new Set<() => void>();

function learn(reduced: boolean): void {
  if (reduced === isReduced) return;
  isReduced = reduced;
  for (const follower of followers) follower();
}

function follow(follower: () => void): () => void {
  followers.add(follower);
  AccessibilityInfo.isReduceMotionEnabled().then(learn, () => {});
  // Heard once for all: the browser's toolkit can't tell listeners apart, and would take away another one's.
  if (!isHeard) AccessibilityInfo.addEventListener('reduceMotionChanged', learn);
  isHeard = true;
  return () => {
    followers.delete(follower);
  };
}

const current = () => isReduced;

/** The device's wish for less movement, as it stands now. */
export const useReducedMotion = (): boolean => useSyncExternalStore(follow, current);
