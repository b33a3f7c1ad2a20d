import { useEffect, useEffectEvent } from 'react';
import type { MaskProps } from './Mask';

/** Of each address, whether it could be loaded. A browser doesn't tell that of masks. */
const loads = new Map<string, Promise<boolean>>();

function loadPicture(address: string): Promise<boolean> {
  const known = loads.get(address);
  if (known) return known;
  const load = new Promise<boolean>((resolve) => {
    const image = new window.Image();
    image.onload = () => resolve(true);
    image.onerror = () => {
      // The next icon that needs it tries again.
      loads.delete(address);
      resolve(false);
    };
    // As a browser asks for masks, so that it asks once for both.
    image.crossOrigin = 'anonymous';
    image.src = address;
  });
  loads.set(address, load);
  return load;
}

/**
 * One element, coloured through the picture. The general image component needs nine and a filter of its
 * own for the same, which lists of thousands of rows feel.
 */
export function Mask({ picture, color, size, onError, testID }: MaskProps) {
  const { uri } = picture as { uri: string };
  const mask = `url("${uri}") center / contain no-repeat`;
  const fail = useEffectEvent(onError);
  useEffect(() => {
    let shown = true;
    loadPicture(uri).then((loaded) => shown && !loaded && fail());
    return () => {
      shown = false;
    };
  }, [uri]);
  return (
    <div
      data-testid={testID}
      style={{
        width: size,
        height: size,
        backgroundColor: color,
        // A contrast theme takes the background away and gives this edge, which fills the square, the text's colour.
        boxSizing: 'border-box',
        borderTop: `${size}px solid transparent`,
        mask,
        // Chromium before 120 knows only this name, and would show squares.
        WebkitMask: mask,
      }}
    />
  );
}
