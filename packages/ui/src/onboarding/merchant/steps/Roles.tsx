import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../../../components/Text';
import { Stack } from '../../../layout/Arrange';
import { useTheme } from '../../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../../theme/tokens';
import { toggled } from '../../form/formValues';
import { codesOf } from '../draft/draft';
import type { Registration } from '../useRegistration';
import { Problem } from './Problem';
import { type Described, DescribedToggle } from './ToggleButton';

interface Props<Role extends string> {
  registration: Registration;
  title: string;
  /** "motors" or "property": begins the names in tests and the draft's key. */
  name: string;
  labels: Readonly<Record<Role, string>>;
  choices: Readonly<Record<Role, Omit<Described, 'title'>>>;
  chosen: readonly Role[];
  /** What is wrong while none is chosen. */
  problem: string;
}

/** In which roles a business sells vehicles or property. */
export function Roles<Role extends string>({
  registration,
  title,
  name,
  labels,
  choices,
  chosen,
  problem,
}: Props<Role>) {
  const { border } = useTheme();
  return (
    <View style={[styles.box, { borderColor: border }]} testID={`merchant-${name}-roles`}>
      <Problem of={registration} when={(text) => text === problem}>
        <Stack gap={1}>
          <ThemedText variant="subheading">{title}</ThemedText>
          <ThemedText tone="muted">Choose one or both.</ThemedText>
        </Stack>
        {codesOf(labels).map((role) => (
          <DescribedToggle
            key={role}
            of={{ title: labels[role], ...choices[role] }}
            label={labels[role]}
            chosen={chosen.includes(role)}
            minHeight={88}
            onPress={() => registration.set(`${name}Roles`, toggled(chosen, role))}
            testID={`merchant-${name}-role-${role}`}
          />
        ))}
      </Problem>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: spacing(3), borderWidth: 1, borderRadius: TOKENS.radius.md },
});
