import type { DesignFamily } from '../../products/CatalogueDesign';
import type { DesignChoices } from './DesignChoices';
import type { DesignPageContent, DesignPageDescription, readVariants } from './describeDesignPage';
import type { useDesignPrice } from './useDesignPrice';

/** All that the page of a design knows, and how the customer's choices change it. */
export interface DesignPage extends DesignPageDescription, ReturnType<typeof useDesignPrice> {
  categoryId: number;
  /** The design in its colours and formats. */
  family: DesignFamily;
  page: ReturnType<typeof readVariants>;
  content?: DesignPageContent;
  choices: DesignChoices;
  choose: (change: (choices: DesignChoices) => DesignChoices) => void;
  similarDesigns: DesignFamily[];
  /** Bought as it is: nobody puts photos into it. */
  isReadyMade: boolean;
  isTrimWithSpotEnabled: boolean;
}
