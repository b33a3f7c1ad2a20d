import { type ReactNode, useState } from 'react';
import { type AccountKitConfig, configureAccountKit } from '../src/account/accountKit';

interface Props extends Omit<AccountKitConfig, 'device'> {
  children: ReactNode;
}

/** Shows account pieces as one of the marketplace's applications would, with a service behind them. */
export function AsApplication({ children, ...config }: Props) {
  // Before the first drawing, since the pieces read it there.
  useState(() =>
    configureAccountKit({ ...config, device: () => ({ label: 'Kit host', platform: 'web' }) }),
  );
  return children;
}
