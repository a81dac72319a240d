import { DesignPageView, type DesignPageViewProps } from '../../canvas/page/DesignPageView';
import { SERVER_TEXTS } from '../preview/PreviewPage';
import type { getFrontPage } from './getDraftPreview';

/** Room for the page's shadow. */
const PADDING = 5;

interface DraftFrontPageProps
  extends Pick<DesignPageViewProps, 'width' | 'height' | 'productTypeId' | 'isBasketPreview'> {
  front: ReturnType<typeof getFrontPage>;
}

/** A small picture of a design as it is on this phone. */
export const DraftFrontPage = ({ front, ...view }: DraftFrontPageProps) => (
  <DesignPageView
    {...view}
    pageData={front.page}
    padding={PADDING}
    spotFinishId={front.spotFinishId}
    trimId={front.trimId}
    staticElements={front.staticElements}
    shadowMode="draftsList"
    showCoverBinding={false}
    hideTextFrameBorder
    frameSettings={SERVER_TEXTS}
    style={{ backgroundColor: 'white' }}
  />
);
