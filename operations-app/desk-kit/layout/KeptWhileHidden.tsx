import { type ReactNode, useContext, useState } from 'react';
import { View } from 'react-native';
import { PartInSight } from './inSight';

interface Props {
  shown: boolean;
  children: ReactNode;
}

/** Drawn once it is first shown, and from then on only put out of sight: what was typed in there stays. */
export function KeptWhileHidden({ shown, children }: Props) {
  const shownAround = useContext(PartInSight);
  const [drawn, setDrawn] = useState(shown);
  if (shown && !drawn) setDrawn(true);
  return (
    (drawn || shown) && (
      <PartInSight value={shown && shownAround}>
        <View style={{ display: shown ? 'contents' : 'none' }}>{children}</View>
      </PartInSight>
    )
  );
}
