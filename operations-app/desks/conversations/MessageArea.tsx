import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';

interface Props {
  /** The newest message's id. */
  newest: string | undefined;
  maxHeight: number;
  children: ReactNode;
}

/** The messages of a chat, scrolled to the newest whenever there is a new one. */
export function MessageArea({ newest, maxHeight, children }: Props) {
  const view = useRef<ScrollView>(null);
  const goesToEnd = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new message asks for it.
  useEffect(() => {
    goesToEnd.current = true;
  }, [newest]);
  return (
    <ScrollView
      ref={view}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={() => {
        if (goesToEnd.current) view.current?.scrollToEnd({ animated: false });
        goesToEnd.current = false;
      }}
      style={{ maxHeight }}
      contentContainerStyle={{ gap: 12 }}
    >
      {children}
    </ScrollView>
  );
}
