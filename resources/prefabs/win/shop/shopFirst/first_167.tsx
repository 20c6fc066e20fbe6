/*
 * Shows the pack art for skin 4, shifted by 150.
 */
import { PackArt } from '#kit';

const ATHENA = 4;

export default () => <PackArt skin={ATHENA} x={150} />;
