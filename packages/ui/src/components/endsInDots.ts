import { Platform, type TextStyle } from 'react-native';

/** For entry fields: a placeholder that is too long ends in dots, as phones do by themselves. */
export const endsInDots = Platform.OS === 'web' && ({ textOverflow: 'ellipsis' } as TextStyle);
