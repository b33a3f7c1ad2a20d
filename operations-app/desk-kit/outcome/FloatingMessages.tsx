import { InlineAlert, Pressable, Stack, Text, useAnnouncement } from '@vemora/ui';
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import type { WriteOutcome } from './outcome';

/** Long enough to read it. */
const STAYS_MS = 5_000;

interface Message extends Pick<WriteOutcome, 'tone' | 'text' | 'record'> {
  /** The write with its record, or whatever else tells it: what comes of the same again takes its place. */
  by: string;
  /** Its own place is there too, out of sight, and has it read out. */
  isHeard?: boolean;
}

/** Tells what a write came to whose own place can't show it: it isn't there, or has gone with the answer. */
export const Elsewhere = createContext({
  tell: (_message: Message) => {},
  close: (_by: string) => {},
});

const Messages = createContext<readonly Message[]>([]);

/** Around all screens, and the `<FloatingMessages>` beside them. */
export function HoldsMessages({ children }: { children: ReactNode }) {
  const [messages, setMessages] = useState<readonly Message[]>([]);
  const [elsewhere] = useState(() => ({
    // A refusal stays until somebody has seen it, or tries again; what comes later stands below.
    tell: (message: Message) =>
      setMessages((now) => [...now.filter(({ by }) => by !== message.by), message]),
    close: (closed: string) => setMessages((now) => now.filter(({ by }) => by !== closed)),
  }));
  return (
    <Elsewhere value={elsewhere}>
      <Messages value={messages}>{children}</Messages>
    </Elsewhere>
  );
}

interface Props {
  /** Where there is room for one only, the latest shows, and those before it once that has gone. */
  single?: boolean;
}

/** Where no work is done. A press takes one away. */
export function FloatingMessages({ single }: Props) {
  const messages = useContext(Messages);
  if (!messages.length) return null;
  return (
    <Stack gap={1} testID="floating-messages">
      {messages.map((message, at) => (
        <FloatingMessage
          key={message.by}
          of={message}
          shown={!single || !messages[at + 1]}
          single={single}
          count={single && at ? `1 of ${at + 1} · ` : ''}
        />
      ))}
    </Stack>
  );
}

interface MessageProps extends Props {
  of: Message;
  shown: boolean;
  /** Said before it where more lie beneath. */
  count: string;
}

/** So much of a message leaves free what lies below a phone's top bar, such as "Back". */
const PHONE_HEIGHT = 68;

function FloatingMessage({ of, shown, single, count }: MessageProps) {
  const { by, tone, text, record, isHeard } = of;
  const { close } = useContext(Elsewhere);
  const words = [record, text].filter(Boolean).join('. ');
  useAnnouncement(isHeard ? undefined : words, tone === 'alert');
  useEffect(() => {
    if (tone !== 'info') return undefined;
    const timer = setTimeout(close, STAYS_MS, by);
    return () => clearTimeout(timer);
  }, [by, tone, close]);
  const height = useRef(0);
  const [isWhole, setWhole] = useState(!single);
  // Who wants to read on presses it too.
  const press = () => (isWhole || height.current <= PHONE_HEIGHT ? close(by) : setWhole(true));
  if (!shown) return null;
  return (
    // Refused rows may be many.
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={{ maxHeight: isWhole ? 160 : PHONE_HEIGHT, flexGrow: 0 }}
      onContentSizeChange={(_, whole) => {
        height.current = whole;
      }}
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Close this message: ${words}`}
        onPress={press}
      >
        <InlineAlert tone={tone} style={{ paddingHorizontal: 6, paddingVertical: 2 }}>
          {/* In one line where it fits: a phone's top bar isn't high. */}
          {count}
          {record && <Text style={{ fontWeight: '700' }}>{record}</Text>} <Text>{text}</Text>
        </InlineAlert>
      </Pressable>
    </ScrollView>
  );
}
