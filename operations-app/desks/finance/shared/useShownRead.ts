import { useIsFocused } from '@react-navigation/native';
import { type QueryKey, type UseQueryOptions, useQuery } from '@tanstack/react-query';

/**
 * A read that is repeated only while its view shows. Under a record that was opened from it, it rests, and
 * whoever comes back finds it read again.
 */
export const useShownRead = <Data, Key extends QueryKey>(
  read: UseQueryOptions<Data, Error, Data, Key>,
) => useQuery({ ...read, subscribed: useIsFocused() });
