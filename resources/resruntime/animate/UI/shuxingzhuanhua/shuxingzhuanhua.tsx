/*
 * Shows the shuxingzhuanhua skeleton in an explicit 300 by 300 area.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/shuxingzhuanhua/shuxingzhuanhua" width={300} height={300} />;
