import { Button, InlineAlert, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  about: string;
  /** What must be known to find a rule, such as "category id". */
  asksFor: string;
  children: (id: string) => ReactNode;
}

/** Asks for an id that nothing lists, and shows what is kept under it. */
export function LookedUpRule({ about, asksFor, children }: Props) {
  const [typed, setTyped] = useState('');
  const [loaded, setLoaded] = useState({ id: '', turn: 0 });
  const load = () => setLoaded(({ turn }) => ({ id: typed.trim(), turn: turn + 1 }));
  return (
    <Stack>
      <InlineAlert>{about}</InlineAlert>
      <SendOnEnter onSend={load}>
        <Row gap={2}>
          <View style={styles.field}>
            <TextInput
              accessibilityLabel={asksFor}
              placeholder={asksFor}
              autoCapitalize="none"
              autoCorrect={false}
              value={typed}
              onChangeText={setTyped}
            />
          </View>
          <Button variant="secondary" onPress={load}>
            Load
          </Button>
        </Row>
      </SendOnEnter>
      {/* Every load begins afresh, also one of the same rule. */}
      {loaded.id !== '' && <Stack key={loaded.turn}>{children(loaded.id)}</Stack>}
    </Stack>
  );
}

const styles = StyleSheet.create({ field: { flexGrow: 1, flexShrink: 1, maxWidth: 420 } });
