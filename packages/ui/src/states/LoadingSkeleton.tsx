import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Card } from '../components/Card';
import { Row, Stack } from '../layout/Arrange';
import { TOKENS } from '../theme/tokens';
import { Skeleton } from './Skeleton';

export type SkeletonShape = 'list' | 'tiles' | 'detail' | 'cards';

export interface LoadingSkeletonProps {
  shape?: SkeletonShape;
  rows?: number;
  /** What a screen reader announces. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** A busy placeholder in the rough shape of what is being read. */
export function LoadingSkeleton({
  shape = 'list',
  rows = 4,
  label = 'Loading',
  style,
}: LoadingSkeletonProps) {
  const Shape = SHAPES[shape] ?? ListShape;
  return (
    <View accessible role="progressbar" aria-label={label} aria-busy style={style}>
      <Shape rows={Array.from({ length: rows }, (_, row) => row)} />
    </View>
  );
}

interface ShapeProps {
  /** The numbers of the rows, from 0. */
  rows: number[];
}

const isEven = (row: number) => row % 2 === 0;

const ListShape = ({ rows }: ShapeProps) => (
  <Stack gap={3}>
    {rows.map((row) => (
      <Row key={row}>
        <Skeleton width={36} height={36} radius={TOKENS.radius.md} />
        <View style={{ flex: 1, gap: 6 }}>
          <Skeleton width={isEven(row) ? '75%' : '55%'} />
          <Skeleton width="40%" height={11} />
        </View>
      </Row>
    ))}
  </Stack>
);

const TilesShape = ({ rows }: ShapeProps) => (
  <Row wrap align="stretch">
    {rows.map((row) => (
      <Card key={row} style={{ flexGrow: 1, flexBasis: 168, gap: 8 }}>
        <Skeleton width="50%" height={12} />
        <Skeleton width="70%" height={28} />
      </Card>
    ))}
  </Row>
);

const DetailShape = ({ rows }: ShapeProps) => (
  <Card style={{ gap: 12 }}>
    <Skeleton width="40%" height={20} />
    {rows.map((row) => (
      <View key={row} style={{ gap: 6 }}>
        <Skeleton width="25%" height={10} />
        <Skeleton width={isEven(row) ? '80%' : '60%'} />
      </View>
    ))}
  </Card>
);

const CardsShape = ({ rows }: ShapeProps) => (
  <Stack gap={3}>
    {rows.map((row) => (
      <Card key={row} style={{ gap: 8 }}>
        <Skeleton height={120} radius={TOKENS.radius.md} />
        <Skeleton width="70%" />
        <Skeleton width="40%" height={12} />
      </Card>
    ))}
  </Stack>
);

const SHAPES: Record<SkeletonShape, (props: ShapeProps) => ReactElement> = {
  list: ListShape,
  tiles: TilesShape,
  detail: DetailShape,
  cards: CardsShape,
};
