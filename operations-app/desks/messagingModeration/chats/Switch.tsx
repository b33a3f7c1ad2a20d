import { Tabs, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';

interface Props {
  label: string;
  hint: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

const STATES = [
  { key: 'on', label: 'On' },
  { key: 'off', label: 'Off' },
] as const;

export const Switch = ({ label, hint, value, onChange }: Props) => (
  <ActionsBeside
    actions={
      <View>
        <Tabs
          variant="pill"
          accessibilityLabel={label}
          tabs={STATES}
          active={value ? 'on' : 'off'}
          onChange={(state) => onChange(state === 'on')}
        />
      </View>
    }
  >
    <ThemedText variant="subheading">{label}</ThemedText>
    <ThemedText variant="bodySmall" tone="muted">
      {hint}
    </ThemedText>
  </ActionsBeside>
);
