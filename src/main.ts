import './stage/main';
