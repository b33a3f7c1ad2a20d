import { Button, InlineAlert, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePlace } from '../../../desk-kit/place/usePlace';

interface Props {
  about: string;
  /** What must be known to find a rule, such as "category id". */
  asksFor: string;
  children: (id: string) => ReactNode;
}

/** Asks for an id that nothing lists, and shows what is kept under it. */
export function LookedUpRule({ about, asksFor, children }: Props) {
  const { params, open } = usePlace('Policy');
  const { versionsOf: loaded = '' } = params;
  const [typed, setTyped] = useState(loaded);
  const [turn, setTurn] = useState(0);
  const load = () => {
    open({ versionsOf: typed.trim() || undefined });
    setTurn(turn + 1);
  };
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
      {loaded !== '' && <Stack key={`${turn} ${loaded}`}>{children(loaded)}</Stack>}
    </Stack>
  );
}

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, minWidth: 0, maxWidth: 420 },
});
