/*
 * Shows a product's details as HTML and, where there is a longer text, a button that opens it in a
 * modal. Whether the modal is open is kept here.
 */
import { useState } from 'react';
import { HtmlText } from '../../common/html/HtmlText';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { tr } from '../../localisation/tr';
import { HtmlInfoModal } from '../HtmlInfoModal';

/** Both are HTML. */
export interface ProductDetailsContent {
  productDetails?: string | null;
  productDetailsPopup?: string | null;
}

export interface MoreDetailsLinkProps {
  content?: ProductDetailsContent | null;
}

/** A product's details, and the way to more of them. */
export function MoreDetailsLink({ content }: MoreDetailsLinkProps) {
  const [isOpen, setIsOpen] = useState(false);
  // The popup text depends on the short one: without productDetails nothing is drawn, even if
  // productDetailsPopup is filled. The state hook must stay above this return.
  if (!content?.productDetails) return null;
  const { productDetails, productDetailsPopup } = content;
  return (
    <>
      <HtmlText small html={productDetails} />
      {productDetailsPopup ? (
        <>
          <ThemeButton
            secondary
            noBorder
            title={tr('view_design_family.more_details')}
            onPress={() => setIsOpen(true)}
          />
          <HtmlInfoModal
            html={productDetailsPopup}
            isVisible={isOpen}
            onClose={() => setIsOpen(false)}
          />
        </>
      ) : null}
    </>
  );
}
