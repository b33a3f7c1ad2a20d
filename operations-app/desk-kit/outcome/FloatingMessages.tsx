import { InlineAlert, Pressable, Stack, Text, useAnnouncement } from '@vemora/ui';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import type { WriteOutcome } from './outcome';

/** Long enough to read it. */
const SUCCESS_STAYS_MS = 5_000;

type Message = Omit<WriteOutcome, 'told'>;

/** Tells what a write came to whose own place can't show it: it isn't there, or has gone with the answer. */
export const TellElsewhere = createContext<(message: Message) => void>(() => {});

const Told = createContext<{ messages: readonly Message[]; close: (turn: number) => void }>({
  messages: [],
  close: () => {},
});

/** Around all screens, and the `<FloatingMessages>` beside them. */
export function HoldsMessages({ children }: { children: ReactNode }) {
  const [messages, setMessages] = useState<readonly Message[]>([]);
  // A refusal stays until somebody has seen it; what comes later stands below.
  const [tell] = useState(
    () => (message: Message) =>
      setMessages((now) => [...now.filter(({ tone }) => tone !== 'info'), message]),
  );
  const close = (closed: number) => setMessages((now) => now.filter(({ turn }) => turn !== closed));
  return (
    <TellElsewhere value={tell}>
      <Told value={{ messages, close }}>{children}</Told>
    </TellElsewhere>
  );
}

interface Props {
  /** Where there is room for one only, the latest shows, and those before it once that has gone. */
  single?: boolean;
}

/** Where no work is done. A press takes one away. */
export function FloatingMessages({ single }: Props) {
  const { messages, close } = useContext(Told);
  if (!messages.length) return null;
  return (
    <Stack gap={1} testID="floating-messages">
      {(single ? messages.slice(-1) : messages).map((message) => (
        <FloatingMessage key={message.turn} of={message} onClose={() => close(message.turn)} />
      ))}
    </Stack>
  );
}

function FloatingMessage({
  of: { tone, text, record },
  onClose,
}: {
  of: Message;
  onClose: () => void;
}) {
  const goesByItself = tone === 'info';
  const words = [record, text].filter(Boolean).join('. ');
  useAnnouncement(words);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!goesByItself) return undefined;
    const timer = setTimeout(() => close(), SUCCESS_STAYS_MS);
    return () => clearTimeout(timer);
  }, [goesByItself]);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Close this message: ${words}`}
      onPress={onClose}
    >
      <InlineAlert tone={tone} style={{ paddingHorizontal: 6, paddingVertical: 2 }}>
        {/* In one line where it fits: a phone's top bar isn't high. */}
        {record && <Text style={{ fontWeight: '700' }}>{record}</Text>} <Text>{text}</Text>
      </InlineAlert>
    </Pressable>
  );
}
