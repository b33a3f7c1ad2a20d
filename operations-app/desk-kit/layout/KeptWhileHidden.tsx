import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { PartOfScreen } from './inSight';

interface Props {
  shown: boolean;
  children: ReactNode;
}

/** Drawn once it is first shown, and from then on only put out of sight: what was typed in there stays. */
export function KeptWhileHidden({ shown, children }: Props) {
  const [drawn, setDrawn] = useState(shown);
  if (shown && !drawn) setDrawn(true);
  return (
    (drawn || shown) && (
      <PartOfScreen shown={shown}>
        <View style={{ display: shown ? 'contents' : 'none' }}>{children}</View>
      </PartOfScreen>
    )
  );
}
