import { createContext, type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import { operationsTheme, type Theme } from './themes';

const ThemeContext = createContext<Theme>(operationsTheme);

interface Props {
  theme: Theme;
  children?: ReactNode;
}

/** Makes a theme current for everything inside it, on a ground of its surface colour. */
export function ThemeProvider({ theme, children }: Props) {
  return (
    <ThemeContext.Provider value={theme}>
      <View style={{ flex: 1, minHeight: '100%', backgroundColor: theme.surface }}>{children}</View>
    </ThemeContext.Provider>
  );
}

export const useTheme = (): Theme => useContext(ThemeContext);
