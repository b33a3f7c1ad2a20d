import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { TextInput } from '../../components/TextInput';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';

interface Props {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  helperText?: string;
  error?: string;
  testID?: string;
  /** The password is being chosen, so that the device offers to make one up. */
  isNew?: boolean;
  onSubmitEditing?: () => void;
}

export function PasswordField({ isNew = false, testID, ...field }: Props) {
  const theme = useTheme();
  const [shown, setShown] = useState(false);
  return (
    <TextInput
      {...field}
      testID={testID}
      secureTextEntry={!shown}
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete={isNew ? 'new-password' : 'current-password'}
      textContentType={isNew ? 'newPassword' : 'password'}
      trailing={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={shown ? 'Hide password' : 'Show password'}
          hitSlop={10}
          testID={testID && `${testID}-toggle`}
          onPress={() => setShown(!shown)}
          style={({ focused }: Interaction) => [
            styles.toggle,
            focused && focusRing(theme.textMuted, -2),
          ]}
        >
          <Icon name={shown ? 'eye-off' : 'eye'} size={20} color={theme.textMuted} />
        </Pressable>
      }
    />
  );
}

const styles = StyleSheet.create({
  toggle: {
    minWidth: TOKENS.touchTarget,
    minHeight: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
