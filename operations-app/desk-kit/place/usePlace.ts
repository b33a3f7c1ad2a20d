import { useNavigation, useRoute } from '@react-navigation/native';
import type { Link } from '@vemora/ui';
import type { AppStackParams, RouteName } from '../appStackParams';
import { showPlace } from './placeRouter';
import { useAddress } from './useAddress';

type PlaceParams<Name extends RouteName> = Partial<NonNullable<AppStackParams[Name]>>;

export interface Place<Params> {
  /** What the address names now; any of it may be unknown to this version. */
  params: Params;
  /** Changes parts of the address; undefined takes one away. */
  change: (params: Partial<Params>) => void;
  /**
   * Opens something inside the screen, such as a record: going back closes it before it leaves. With another
   * `tab` it returns to the one that was open, as it was.
   */
  open: (params: Partial<Params>) => void;
  /** What opens it as a link, for a row or a button. */
  linkTo: (params: Partial<Params>) => Link;
}

/**
 * Where a worker is on a screen: its tab, filters and open record. All of it stands in the screen's own
 * parameters, so that a reload, a copied address, going back and links from other desks lead there.
 */
export function usePlace<Name extends RouteName>(name: Name): Place<PlaceParams<Name>> {
  const { params = {}, key } = useRoute();
  const { dispatch } = useNavigation();
  const addressOf = useAddress();
  const open = (changes: object) => dispatch({ ...showPlace({ ...changes }, true), source: key });
  return {
    params,
    change: (changes) => dispatch({ ...showPlace(changes), source: key }),
    open,
    linkTo: (changes) => ({
      href: addressOf(name, { ...params, ...changes }),
      onPress: () => open(changes),
    }),
  };
}
