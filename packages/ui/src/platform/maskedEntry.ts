import type { TextInputProps } from 'react-native';

/** Hides what is typed into a field. */
export const maskedEntry: Pick<TextInputProps, 'secureTextEntry' | 'style'> = {
  secureTextEntry: true,
};
