/*
 * Shows the pack art for skin 1, shifted by 150.
 */
import { PackArt } from '#kit';

const ZEUS = 1;

export default () => <PackArt skin={ZEUS} x={150} />;
