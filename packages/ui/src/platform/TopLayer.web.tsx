import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../components/Modal';
import { SPOKEN_ID } from './announce.web';
import type { TopLayerProps } from './TopLayer';

export type { TopLayerProps } from './TopLayer';

/** The layers that are up, each as the element that holds it beside the page. The last is on top. */
const layers: Element[] = [];

/** Takes all that lies under the top layer out of reach: of the keyboard, of screen readers, of focus. */
function keepToTopLayer(): void {
  const top = layers.at(-1);
  let beneath = top !== undefined;
  for (const part of document.body.children) {
    if (part === top) beneath = false;
    // What is read out is heard over every layer.
    if (part instanceof HTMLElement && part.id !== SPOKEN_ID) part.inert = beneath;
  }
}

function raise(content: Element): () => void {
  const layer = [...document.body.children].find((part) => part.contains(content));
  if (!layer) return () => {};
  layers.push(layer);
  keepToTopLayer();
  return () => {
    layers.splice(layers.indexOf(layer), 1);
    keepToTopLayer();
  };
}

/** The toolkit's modal windows stand beside the page, the newest last and therefore on top. */
export function TopLayer({ name, color, fadeIn, onRequestClose, children }: TopLayerProps) {
  const content = useRef<View>(null);
  const lower = useRef(() => {});
  useEffect(() => {
    // In browsers a view is its element. The types know only phones.
    lower.current = raise(content.current as unknown as Element);
  }, []);
  // Before the window gives the focus back: what can't be reached doesn't take it.
  useLayoutEffect(() => () => lower.current(), []);
  return (
    <Modal
      transparent
      aria-label={name}
      animationType={fadeIn ? 'fade' : 'none'}
      onRequestClose={onRequestClose}
    >
      <View ref={content} style={[styles.fill, { backgroundColor: color }]}>
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
