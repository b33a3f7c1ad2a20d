import Yoga, {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import type { View } from './views';

type Setter = (node: Node, value: never) => void;

/** Yoga's own name for a word of a style: "space-between" is `SpaceBetween` there. */
const named = (names: object, word: string): never =>
  Reflect.get(
    names,
    word.replace(/(?:^|-)(\w)/g, (_all, letter) => letter.toUpperCase()),
  ) as never;

/** What each part of a style says to the layout. */
const STYLE: Record<string, Setter> = {
  flexDirection: (node, value) => node.setFlexDirection(named(FlexDirection, value)),
  flexWrap: (node, value) => node.setFlexWrap(value === 'wrap' ? Wrap.Wrap : Wrap.NoWrap),
  justifyContent: (node, value) => node.setJustifyContent(named(Justify, value)),
  alignItems: (node, value) => node.setAlignItems(named(Align, value)),
  alignSelf: (node, value) => node.setAlignSelf(named(Align, value)),
  position: (node, value) => node.setPositionType(named(PositionType, value)),
  display: (node, value) => node.setDisplay(named(Display, value)),
  overflow: (node, value) => node.setOverflow(named(Overflow, value)),
  flex: (node, value) => node.setFlex(value),
  flexGrow: (node, value) => node.setFlexGrow(value),
  flexShrink: (node, value) => node.setFlexShrink(value),
  flexBasis: (node, value) => node.setFlexBasis(value),
  aspectRatio: (node, value) => node.setAspectRatio(value),
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
};

const SIDES = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
};
for (const [side, edge] of Object.entries(SIDES)) {
  STYLE[`margin${side}`] = (node, value) => node.setMargin(edge, value);
  STYLE[`padding${side}`] = (node, value) => node.setPadding(edge, value);
  STYLE[`border${side}Width`] = (node, value) => node.setBorder(edge, value);
}
for (const side of ['Left', 'Top', 'Right', 'Bottom'] as const) {
  STYLE[side.toLowerCase()] = (node, value) => node.setPosition(SIDES[side], value);
}

/** The width of an average letter, as a part of the font's size. */
const LETTER = 0.53;

export const textOf = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');

/** Near enough to know what stands where: no font is read. */
function measureText(node: Node, view: View): void {
  const { fontSize = 14, lineHeight = Number(fontSize) * 1.3 } = view.props;
  const lines = textOf(view).split('\n');
  const widths = lines.map((line) => line.length * Number(fontSize) * LETTER);
  node.setMeasureFunc((room) => {
    const space = room || Number.POSITIVE_INFINITY;
    const count = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / space)), 0);
    return {
      width: Math.min(space, Math.max(...widths)),
      height: count * Number(lineHeight),
    };
  });
}

/** As React Native sets it. */
const config = Yoga.Config.create();
config.setErrata(Errata.All);

function nodeOf(view: View, window: { width: number; height: number }): Node {
  const node = Yoga.Node.create(config);
  for (const [name, value] of Object.entries(view.props as Record<string, never>)) {
    STYLE[name]?.(node, value);
  }
  if (view.kind === 'RCTModalHostView') {
    node.setPositionType(PositionType.Absolute);
    node.setWidth(window.width);
    node.setHeight(window.height);
  }
  if (view.kind === 'RCTText') measureText(node, view);
  else {
    view.children.forEach((child, index) => {
      node.insertChild(nodeOf(child, window), index);
    });
  }
  return node;
}

function read(view: View, node: Node): void {
  const { left: x, top: y, width, height } = node.getComputedLayout();
  view.frame = { x, y, width, height };
  for (let index = 0; index < node.getChildCount(); index++) {
    const child = view.children[index];
    if (child) read(child, node.getChild(index));
  }
}

/** Gives each view its place, by the means that phones use for it too. */
export function layOut(root: View, window: { width: number; height: number }): void {
  const node = nodeOf(root, window);
  node.calculateLayout(window.width, window.height, Direction.LTR);
  read(root, node);
  node.freeRecursive();
}
