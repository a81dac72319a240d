import { useEffect } from 'react';
import { loadBeforeYouGoCrossSell } from '../../../../services/crossSell/loadBeforeYouGoCrossSell';
import { useDispatch } from '../../../../state/hooks';
import { BeforeYouGoModal } from './BeforeYouGoModal';

/** Proposes other products once a run, before the order is placed. */
export function BeforeYouGoCrossSell() {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(loadBeforeYouGoCrossSell());
  }, [dispatch]);
  return <BeforeYouGoModal />;
}
