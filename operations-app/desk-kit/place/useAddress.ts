import { getPathFromState, LinkingContext } from '@react-navigation/native';
import { useContext } from 'react';
import { Platform } from 'react-native';
import type { RouteName } from '../appStackParams';

/** A screen's address by the navigator's own table; phones have none. */
export function useAddress(): (name: RouteName, params?: object) => string | undefined {
  const { options } = useContext(LinkingContext);
  return (name, params) => {
    const config = options?.config;
    if (Platform.OS !== 'web' || !config) return undefined;
    return getPathFromState({ routes: [{ name, params }] }, config);
  };
}
