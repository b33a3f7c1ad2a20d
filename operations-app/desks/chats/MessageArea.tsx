import { useConversationScroll } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

interface Props {
  /** The newest message's id. */
  newest: string | undefined;
  maxHeight: number;
  children: ReactNode;
}

/** The messages of a chat, which scroll inside the page. */
export function MessageArea({ newest, maxHeight, children }: Props) {
  const scrolling = useConversationScroll({ newest, holdsPlace: true });
  return (
    <ScrollView
      {...scrolling}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={{ maxHeight }}
      contentContainerStyle={{ gap: 12 }}
    >
      {children}
    </ScrollView>
  );
}
