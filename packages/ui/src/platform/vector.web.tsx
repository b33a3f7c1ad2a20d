import type { ComponentProps, ReactNode } from 'react';

interface SvgProps {
  width: number;
  height: number;
  viewBox: string;
  children: ReactNode;
  'aria-hidden'?: boolean;
}

/** The browser draws outlines by itself, without the library that phones need for it. */
export const Svg = (drawing: SvgProps) => <svg {...drawing} />;

export const Path = (outline: ComponentProps<'path'>) => <path {...outline} />;
