export default () => <node></node>;
