import { QueryClientProvider } from '@tanstack/react-query';
import { loadKitFont, operationsTheme, setLoadFailureClient, ThemeProvider } from '@vemora/ui';
import { StatusBar } from 'expo-status-bar';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { App } from './App';
import { queryCache } from './start/queryCache';
import { chooseServiceAddress } from './start/serviceAddress';

loadKitFont();
chooseServiceAddress();
setLoadFailureClient(queryCache);

export function Root() {
  return (
    <SafeAreaProvider>
      <ThemeProvider theme={operationsTheme}>
        <QueryClientProvider client={queryCache}>
          <StatusBar style="dark" />
          <App />
        </QueryClientProvider>
      </ThemeProvider>
    </SafeAreaProvider>
  );
}
