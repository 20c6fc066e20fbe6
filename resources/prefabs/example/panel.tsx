/**
 * An empty node of 400 by 200, without components or children.
 */
export default () => <node name="panel" width={400} height={200}></node>;
