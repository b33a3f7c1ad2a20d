import type { TextInputProps, TextStyle } from 'react-native';

/** Only looks masked: a browser would offer to store what stands in a real password field. */
export const maskedEntry: Pick<TextInputProps, 'secureTextEntry' | 'style'> = {
  style: { WebkitTextSecurity: 'disc' } as TextStyle,
};
