import type { ImageSourcePropType } from 'react-native';
import { tr } from '../../localisation/tr';
import type { PaperFormatRecord } from '../../products/paperFormats';
import type { TextKey } from '../../translations/en-XX';

type Format = Pick<PaperFormatRecord, 'name' | 'productTypeId'>;

/** By the format's name and the kind of mug. */
const MUG_IMAGES: Record<string, ImageSourcePropType | undefined> = {
  mug_15oz_91: require('../../../image/mug/mug_15oz_91.png'),
  mug_15oz_92: require('../../../image/mug/mug_15oz_92.png'),
  mug_200x96_91: require('../../../image/mug/mug_200x96_91.png'),
  mug_200x96_92: require('../../../image/mug/mug_200x96_92.png'),
};

const keyOf = ({ name, productTypeId }: Format) => `${name}_${productTypeId}`;

export const getMugImage = (format: Format) => MUG_IMAGES[keyOf(format)];

/** Some formats have a text of the app's own, the others come with theirs. */
export const getFormatTitle = (format: Format) =>
  tr(keyOf(format) as TextKey) || tr(format.name as TextKey) || format.name;
