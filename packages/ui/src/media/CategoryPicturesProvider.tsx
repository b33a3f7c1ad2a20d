import { createContext, type ReactNode, useContext } from 'react';
import type { ImageSourcePropType } from 'react-native';

/** A category's picture that is packaged with the application. */
export interface DevicePicture {
  source: ImageSourcePropType;
  /** The path of the platform's default picture, which this one is a copy of. */
  defaultPath?: string;
}

export interface CategoryPictures {
  lookup: (categoryId: string) => DevicePicture | undefined;
  /** The service's current base address. */
  baseUrl: () => string;
}

const CategoryPicturesContext = createContext<CategoryPictures | undefined>(undefined);

/** Gives the category pictures below it what only the application knows. */
export const CategoryPicturesProvider = ({
  lookup,
  baseUrl,
  children,
}: CategoryPictures & { children?: ReactNode }) => (
  <CategoryPicturesContext value={{ lookup, baseUrl }}>{children}</CategoryPicturesContext>
);

export const useCategoryPictures = () => useContext(CategoryPicturesContext);
