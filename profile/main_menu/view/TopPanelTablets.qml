import Kit

TopPanel { shown: Device.tablet }
