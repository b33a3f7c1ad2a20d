import { queryOptions } from '@tanstack/react-query';
import { getCatalogue } from '../../api/catalogue/catalogue';

declare global {
  interface ReadFamilies {
    'ops-catalogue': true;
  }
}

/** Every category with its state; the desks that change the tree refresh its family. */
export const catalogueTree = queryOptions({ queryKey: ['ops-catalogue'], queryFn: getCatalogue });
