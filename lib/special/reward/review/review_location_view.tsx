import type { Location } from '../../base/model/location.ts';
import { FormView } from '../../base/view/form_view.tsx';
import { StoreLine } from '../../base/view/store_line.tsx';

/** The store that it was about. */
export const ReviewLocationView = ({ location }: { location: Location }) => (
  <FormView margin="0">
    <StoreLine location={location} />
  </FormView>
);
