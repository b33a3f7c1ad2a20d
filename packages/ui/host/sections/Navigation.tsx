/*
 * Shows the side navigation, a header action and the whole shell, once on the `chrome` tone and
 * once on `surface`. A single `current` key feeds both tones: the items are built from it once per
 * render and handed to each SideNav and NavShell. A press in one of them therefore reaches the
 * others too, and changes the screen text in both shells.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ThemedText } from '../../src/components/Text';
import { Row, Stack } from '../../src/layout/Arrange';
import { AssistantBackBar } from '../../src/navigation/AssistantBackBar';
import { AssistantFab } from '../../src/navigation/AssistantFab';
import { HeaderAction } from '../../src/navigation/HeaderAction';
import { NavShell } from '../../src/navigation/NavShell';
import { SideNav } from '../../src/navigation/SideNav';
import { useTheme } from '../../src/theme/ThemeProvider';
import { Example } from '../Example';
import { nothing } from '../samples';

/**
 * `as const` keeps keys and icon names as literal types instead of plain strings.
 */
const PLACES = [
  { key: 'tasks', label: 'Tasks', icon: 'package', count: 3 },
  { key: 'chats', label: 'Chats', icon: 'chats', count: 120 },
  { key: 'money', label: 'Money', icon: 'wallet' },
  { key: 'account', label: 'My account', icon: 'profile' },
] as const;

export function Navigation() {
  const theme = useTheme();
  // Must begin as a key found in PLACES, or no item would be active at first.
  const [current, setCurrent] = useState('tasks');
  // Rebuilt on each render so that `active` follows the state: after a press on Money, 'money' ===
  // current holds for that item alone.
  const items = PLACES.map((place) => ({
    ...place,
    active: place.key === current,
    onPress: () => setCurrent(place.key),
  }));
  return (
    <Stack>
      {(['chrome', 'surface'] as const).map((tone) => (
        <Example key={tone} title={`On ${tone}`}>
          <Row wrap align="flex-start">
            <View style={{ width: 240, backgroundColor: theme[tone], padding: 8 }}>
              <SideNav items={items} tone={tone} />
            </View>
            <View style={{ backgroundColor: theme[tone], padding: 8 }}>
              <HeaderAction
                icon="bell"
                label="Alerts"
                onPress={nothing}
                onChrome={tone === 'chrome'}
              />
            </View>
            <View style={{ width: 360, height: 300, maxWidth: '100%' }}>
              <NavShell items={items} tone={tone} header={<AssistantBackBar onBack={nothing} />}>
                <ThemedText>The screen {current}</ThemedText>
                <AssistantFab onPress={nothing} />
              </NavShell>
            </View>
          </Row>
        </Example>
      ))}
    </Stack>
  );
}
