import { useState } from 'react';

export type PanelKey =
  'google' | 'twoStep' | 'devices' | 'EMAIL' | 'WHATSAPP' | 'ADD_EMAIL' | 'activity';

/** The part of the screen that a row opens and closes. */
export interface Panel {
  open: boolean;
  setOpen: (open: boolean) => void;
}

/** Gives each panel of the screen by its key. One at most is open: opening it closes any other. */
export function usePanels(): (key: PanelKey) => Panel {
  const [openKey, setOpenKey] = useState<PanelKey>();
  return (key) => ({
    open: key === openKey,
    setOpen: (open) =>
      setOpenKey((current) => {
        if (open) return key;
        return current === key ? undefined : current;
      }),
  });
}
