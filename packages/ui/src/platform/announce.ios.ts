import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

export const LIVE_WITH_WORDS = 'polite';

/** iOS knows no live regions: it is told what to read when a text appears or changes. */
export function useAnnouncement(text: string | null | undefined): void {
  useEffect(() => {
    // In a queue, or what the person has just pressed would cut it off.
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
}
