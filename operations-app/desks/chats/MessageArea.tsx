import { useConversationScroll } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions } from 'react-native';

interface Props {
  /** The newest message's id. */
  newest: string | undefined;
  /** In points, where the window has room for it. */
  maxHeight?: number;
  children: ReactNode;
}

const LEAST_HEIGHT = 240;
/** What stands around the messages: title, header and composer. */
const AROUND = 400;

/** The messages of a chat, which scroll inside the page. */
export function MessageArea({ newest, maxHeight = Number.POSITIVE_INFINITY, children }: Props) {
  const { height } = useWindowDimensions();
  const scrolling = useConversationScroll({ newest, holdsPlace: true });
  return (
    <ScrollView
      {...scrolling}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={{ maxHeight: Math.min(maxHeight, Math.max(LEAST_HEIGHT, height - AROUND)) }}
      contentContainerStyle={{ gap: 12 }}
    >
      {children}
    </ScrollView>
  );
}
