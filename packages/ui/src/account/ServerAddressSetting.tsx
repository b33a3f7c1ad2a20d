import { useState } from 'react';
import { accentColor } from '../components/accent';
import { Button } from '../components/Button';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { SendOnEnter } from '../components/SendOnEnter';
import { Text } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Row, Stack } from '../layout/Arrange';
import { errorMessage } from '../states/errorMessage';
import { useTheme } from '../theme/ThemeProvider';
import { FONT_SIZE } from '../theme/tokens';
import { currentServerAddress, saveServerAddress } from './serverAddress';

interface Props {
  /** Identifies the card; its editor and input add "-editor" and "-input". */
  testID?: string;
}

/** Shows the service's address in use and lets a person change it, for trying a build. */
export function ServerAddressSetting({ testID = 'server-address' }: Props) {
  const theme = useTheme();
  const [address, setAddress] = useState(currentServerAddress);
  const [editing, setEditing] = useState(false);
  const [text, setText] = useState('');
  const [problem, setProblem] = useState<string>();
  const small = { fontSize: FONT_SIZE.overline, color: theme.textMuted };

  const showEditor = (open: boolean) => {
    const current = currentServerAddress();
    setAddress(current);
    if (open) setText(current ?? '');
    setProblem(undefined);
    setEditing(open);
  };

  const save = async () => {
    setProblem(undefined);
    try {
      await saveServerAddress(text);
      showEditor(false);
    } catch (error) {
      setProblem(errorMessage(error, 'Could not save'));
    }
  };

  if (address === undefined) return null;

  if (!editing) {
    return (
      <Pressable
        testID={testID}
        accessibilityRole="button"
        hitSlop={12}
        onPress={() => showEditor(true)}
        style={({ focused }: Interaction) => focused && focusRing(accentColor(theme))}
      >
        <Text style={small}>
          Server: {address || '(not set)'} ·{' '}
          <Text style={{ textDecorationLine: 'underline' }}>Change</Text>
        </Text>
      </Pressable>
    );
  }

  return (
    <Stack testID={`${testID}-editor`} gap={2}>
      <SendOnEnter onSend={save}>
        <TextInput
          autoFocus
          id={`${testID}-input`}
          label="Server address"
          value={text}
          onChangeText={setText}
          placeholder="e.g. http://192.168.1.20:4000"
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
        />
      </SendOnEnter>
      {problem && (
        <Text aria-live="polite" style={small}>
          {problem}
        </Text>
      )}
      <Row gap={2}>
        <Button onPress={save}>Save</Button>
        <Button variant="secondary" onPress={() => showEditor(false)}>
          Cancel
        </Button>
      </Row>
    </Stack>
  );
}
